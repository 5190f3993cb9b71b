namespace Town;

/// <summary>Left to right: the waiting room, the X-ray owl, the dentist and the lift.</summary>
public sealed class Clinic : IRoom
{
    const float Wall = 1.26f;

    public static void Build(RoomPlan room)
    {
        room.Width = 40.98f;
        room.CameraStart = 0;
        room.Backdrop(Art.Clinic.ClinicBack);
        var ceiling = room.root.Child("Ceiling lamps", (0, room.Height));
        ceiling.Put(Lamps.CloudLamp, (4.7f, 0));
        ceiling.Put(Lamps.CloudLamp, (11.4f, 0));
        ceiling.Put(Lamps.FlowerLamp, (32.6f, 0));
        room.Put(Lamps.WallSwitch, (3.4f, 3.24f)).Switches(ceiling, room);

        WaitingRoom(room);
        XRays(room);
        Dentist(room);
    }

    static void WaitingRoom(RoomPlan room)
    {
        room.Put(Doors.House, (2, 1.48f)).To<Street>();
        room.Put(Windows.Plain, (7.6f, 3.7f));
        room.Put(ClinicThings.TeddyPicture, (10.4f, 4.3f));
        room.Put(Pictures.Stethoscope, (12.5f, 4.3f));

        room.Put(ClinicThings.TicketFrog, (4.7f, Wall));
        var bench = room.Put(ClinicThings.Bench, (7.6f, Wall));
        bench.Holds(ClinicThings.SoreTeddy, -0.97f);
        bench.Holds(ClinicThings.SoreDinosaur, 0);
        var desk = room.Put(ClinicThings.Reception, (11.6f, Wall));
        desk.behind.Holds(People.Samira);
        desk.top.Holds(ClinicThings.SoreRabbit, -0.94f);
        desk.top.Holds(ClinicThings.Telephone, 0.9f);
        desk.top.Holds(Food.Lollipop, 1.54f);

        room.Put(ClinicThings.ToyAmbulance, (5.9f, 0.3f));
        room.Put(ClinicThings.Crutch, (7.8f, 0.3f));
        room.Put(Toys.Abacus, (9.7f, 0.34f));
    }

    static void XRays(RoomPlan room)
    {
        room.Put(Doors.WardArch, (15.4f, 1.48f)).To<Ward>();
        room.Put(ClinicThings.EyeChart, (17.5f, 3.5f));
        room.Put(ClinicThings.XrayOwl, (20.8f, Wall));
        var pictures = room.Put(ClinicThings.LightBox, (25.4f, 4)).socket_;
        pictures.Holds(ClinicThings.XrayLaugh, -0.96f);
        pictures.Holds(ClinicThings.XrayDuck, 0);
        pictures.Holds(ClinicThings.XrayTeddy, 0.96f);

        var trolley = room.Put(ClinicThings.MedicineCart, (25.7f, Wall));
        trolley.RollsBetween(room, from: 24.6f, to: 27.1f, Sfx.Roll);
        var cart = trolley.boards;
        cart[0].Holds(ClinicThings.Plaster, -0.3f);
        cart[0].Holds(Tools.Gloves, 0.3f);
        cart[1].Holds(ClinicThings.Ointment, -0.5f);
        cart[1].Holds(ClinicThings.BandageRoll, 0);
        cart[1].Holds(ClinicThings.Thermometer, 0.5f);
        room.Put(Toys.Bone, (22, 0.3f));
        room.Put(Finds.Dog, (24.6f, 0.36f));
    }

    static void Dentist(RoomPlan room)
    {
        room.Put(Windows.Plain, (35.5f, 4.2f));
        room.Put(Doors.ToothPoster, (29.2f, 3.6f)).To<DentistGame>();
        room.Put(ClinicThings.DentistChair, (32.6f, Wall));

        var cabinet = room.Put(ClinicThings.DentalCabinet, (29.1f, Wall));
        cabinet.top.Holds(Props.Toothbrush, -0.7f);
        cabinet.top.Holds(Dishes.Glass, 0);
        cabinet.top.Holds(Food.Apple, 0.6f);
        cabinet.inside.Holds(Food.Cookie, -0.4f);
        cabinet.inside.Holds(Food.Chocolate, 0.4f);
        room.Put(ClinicThings.SteelLift, (39.2f, 1.48f)).To<Laboratory>();
        room.Picture(Art.Clinic.LiftCall, (37.7f, 3)).Says(Sfx.Ding);
        room.Put(People.Dentist, (30.85f, 0.4f));
        room.Put(ClinicThings.Beaver, (28.5f, 0.3f));
        room.Put(ClinicThings.LostTooth, (36.9f, 0.34f));
    }
}
