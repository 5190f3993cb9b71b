using NUnit.Framework.Interfaces;

[assembly: Tests.SameChance]

namespace Tests;

/// <summary>
/// Chance falls the same way in every run, so that a test holds always or never. <c>SEED=7 dotnet test</c> lets it fall another way, and
/// finds what holds only by chance.
/// </summary>
[AttributeUsage(AttributeTargets.Assembly)]
public sealed class SameChanceAttribute : Attribute, ITestAction
{
    static readonly int seed = int.TryParse(Environment.GetEnvironmentVariable("SEED"), out int number) ? number : 1;

    public ActionTargets Targets => ActionTargets.Test;

    public void BeforeTest(ITest test) => World.Seed(seed);

    public void AfterTest(ITest test) { }
}
