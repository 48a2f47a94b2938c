Console.WriteLine("Swingvale");
