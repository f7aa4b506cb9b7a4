using Brelvox.Tests;
using Xunit.Sdk;
using Xunit.v3;

// One world at a time: the engine's clocks and objects are shared by the whole process.
[assembly: Parallelization(Mode = ParallelMode.None)]
[assembly: FreshStatics]
