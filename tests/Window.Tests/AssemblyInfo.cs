using Xunit.Sdk;
using Xunit.v3;

// All windows of a process share one event queue.
[assembly: Parallelization(Mode = ParallelMode.None)]
