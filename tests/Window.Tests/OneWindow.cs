// The window library knows one window at a time.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
