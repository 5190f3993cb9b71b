/*
 * Opens the living room, then leaves and returns, then restarts, and expects the snail one step
 * further each time; Single also fails if two steps are active at once.
 */
namespace Tests;

public class VisitTests
{
    [Test]
    public void The_snail_on_the_stairs_climbs_a_step_at_every_visit()
    {
        static string Step() => Play.Things.Find("SnailOnTheStairs").transform.Children.Single(step => step.sceneObject.IsActive).name;

        using var room = TestRoom.Open(Town.LivingRoom.Build);
        room.Run(0.1f);
        Assert.That(Step(), Is.EqualTo("Step 4"));
        room.LeaveAndReturn();
        room.Run(0.1f);
        Assert.That(Step(), Is.EqualTo("Step 5"));
        room.Restart();
        room.Run(0.1f);
        Assert.That(Step(), Is.EqualTo("Step 6"));
    }
}
