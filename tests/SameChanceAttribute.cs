using System.Reflection;
using NUnit.Framework.Interfaces;

[assembly: Tests.SameChance]

namespace Tests;

/// <summary>
/// Lets every test meet the same chance, so that one that passes once always passes. Others can be tried with <c>CHANCE=2 dotnet test</c>.
/// The game draws from <see cref="Random.Shared"/>, which takes no seed: what it remembers is replaced.
/// </summary>
[AttributeUsage(AttributeTargets.Assembly)]
public sealed class SameChanceAttribute : TestActionAttribute
{
    const BindingFlags Hidden = BindingFlags.NonPublic | BindingFlags.Static | BindingFlags.Instance;

    static readonly ulong chance = ulong.Parse(Environment.GetEnvironmentVariable("CHANCE") ?? "1");

    public override ActionTargets Targets => ActionTargets.Test;

    public override void BeforeTest(ITest test)
    {
        Random.Shared.Next(); // or this thread may have none yet
        var own = typeof(Random).GetNestedType("ThreadSafeRandom", Hidden).GetField("t_random", Hidden).GetValue(null);
        for (uint i = 0; i < 4; i++)
            own.GetType().GetField($"_s{i}", Hidden).SetValue(own, (chance + i) * 0x9E3779B97F4A7C15);
    }
}
