using Xunit.Sdk;
using Xunit.v3;

// All windows of a process share one queue of events.
[assembly: Parallelization(Mode = ParallelMode.None)]
