using Xunit.Sdk;
using Xunit.v3;

// Runs the tests one at a time, because all windows of a process share one event queue.
[assembly: Parallelization(Mode = ParallelMode.None)]
