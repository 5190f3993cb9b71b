/*
 * Times two ways of filling a scene with 1,000 toys and reports the fastest of 31 rounds of each.
 * Measure first prepares what the rounds share: the bytes of a save, a bare toy, and one record of
 * that toy's saveable behaviours. Each round then calls InRoom twice, once to load the save and
 * once to copy the toy and load the record into each copy. Both pieces of work rewind the shared
 * streams before reading and return the timestamp at which they ended, so that the clean-up in
 * InRoom isn't counted.
 */
using System.Diagnostics;

/// <summary>A thousand toys come back out of a save, beside copying them into the room one by one and reading each one's record.</summary>
sealed class Restoring : Figure
{
    const int Count = 1000,
        Rounds = 31;

    public override double Bound => 1.5;
    public override string Unit => "µs";

    static void Full(RoomPlan room)
    {
        // Integer division gives 10 rows of 100. Toy 250 is in column 50 of row 2, at (6.5, 0.36).
        for (int i = 0; i < Count; i++)
            room.Put(Town.Toys.Teddy, at: (i % 100 * 0.13f, 0.2f + i / 100 * 0.08f));
    }

    public override (double value, double baseline) Measure()
    {
        Town.Opening.Begin();
        new Play.Player().WaitForRoom();
        var plan = new RoomPlan(Full);
        var save = new MemoryStream(plan.InitialSave());
        var toy = Template.Of(Town.Toys.Teddy).Bare;
        var record = new MemoryStream();
        var output = new SerializerOutput(8192, record);
        foreach (var saver in toy.Get<SaveableObject>().SaveableBehaviours)
            saver.Save(SerializationUtils.Serializer, output);
        // Whatever is still in the output's buffer must reach the record before the rounds read
        // it.
        output.Flush();
        var input = new SerializerInput(8192);

        var (restoring, copying) = (new double[Rounds], new double[Rounds]);
        for (int round = 0; round < Rounds; round++)
        {
            restoring[round] = InRoom(scene =>
            {
                long end = 0;
                save.Position = 0;
                // Running the continuation synchronously takes the timestamp as the load
                // completes, without a wait for a pool thread. It runs after success and failure
                // alike, so the loop below ends either way.
                SaveUtilities
                    .LoadSceneAsync(save, scene)
                    .ContinueWith(_ => end = Stopwatch.GetTimestamp(), TaskContinuationOptions.ExecuteSynchronously);
                while (end == 0)
                    World.Current.Tick();
                return end;
            });
            copying[round] = InRoom(scene =>
            {
                save.Position = 0;
                // The result is dropped: this only makes the baseline pay for reading the whole
                // save as well.
                SerializationUtils.Deserialize<SaveableSceneData>(save);
                var floor = scene.Roots[0].Below<SaveableParent>(inactive: true).transform;
                for (int i = 0; i < Count; i++)
                {
                    record.Position = 0;
                    input.SetStream(record);
                    foreach (var saver in toy.Copy(floor).Get<SaveableObject>().SaveableBehaviours)
                        saver.Load(SerializationUtils.Serializer, input);
                }
                return Stopwatch.GetTimestamp();
            });
        }
        return (restoring.Min(), copying.Min()); // the rounds that other programs disturbed least

        double InRoom(Func<Scene, long> work)
        {
            var scene = Scenes.Create("Room");
            scene.isHeld = true;
            scene.Add(plan.SaveScene());
            // Garbage from the round before is collected here, ahead of the clock, so that it
            // isn't charged to this one.
            GC.Collect();
            long start = Stopwatch.GetTimestamp(),
                end = work(scene);
            Scenes.Close(scene);
            World.Current.Tick();
            return Stopwatch.GetElapsedTime(start, end).TotalMicroseconds;
        }
    }
}
