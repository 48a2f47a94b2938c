using Xunit.Sdk;
using Xunit.v3;

// The window library knows one window at a time.
[assembly: Parallelization(Mode = ParallelMode.None)]
