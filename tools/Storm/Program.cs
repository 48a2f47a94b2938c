Console.Error.WriteLine("Usage: Storm crowd|kills");
return 2;
