/*
 * Switches between play and rest, counts goals and serves the puck. TurnMachineOn shows and clears
 * the score, serves, and holds the camera on the table; TurnMachineOff undoes this, and also runs
 * before the room is saved. A goal schedules ResetPuck a moment later, and that pending call is
 * itself the sign that the goal has been counted. Without a room manager the table still plays,
 * only the camera steps fall away.
 */
using System.Globalization;

namespace Game;

/// <summary>
/// An air hockey table. Its own colliders are the goals; while it is on, it shows the score, and the room stands still so that a quick hand
/// doesn't slide it.
/// </summary>
public sealed class AirHokey : Component
{
    const float puckResetDelay = 0.1f,
        puckResetLocalXposition = 0,
        puckResetLocalYposition = 0.225f,
        CameraHeight = 0.15f,
        CameraSeconds = 2;

    [Needed]
    public Transform puck;

    [Needed]
    public Clickable TurnOn,
        TurnOff;

    [Needed]
    public TextRenderer leftScoreDisplay,
        rightScoreDisplay;
    public AudioClip scoreSound;

    [NotStored]
    public int leftScore,
        rightScore;

    Body puckRigidbody;
    AudioSource audioSource;
    RoomManager roomManager;
    /// <summary>
    /// Null when there is no room manager, so checking this one covers both in LockCamera and
    /// UnlockCamera.
    /// </summary>
    MainCameraController cameraController;

    protected override void Started()
    {
        roomManager = ManagerRunner.Find<RoomManager>();
        if (roomManager != null)
        {
            cameraController = roomManager.GameCameraController;
            roomManager.OnRoomBeforeSave += RoomBeforeSave;
        }
        puckRigidbody = puck.Get<Body>();
        audioSource = Get<AudioSource>();
        TurnOn.onPointerTap += TurnOnTapped;
        TurnOff.onPointerTap += TurnOffTapped;
        // A table begins switched off, so the room may slide.
        UnlockCamera();
    }

    protected override void Destroyed()
    {
        if (roomManager != null)
            roomManager.OnRoomBeforeSave -= RoomBeforeSave;
        if (TurnOn != null)
            TurnOn.onPointerTap -= TurnOnTapped;
        if (TurnOff != null)
            TurnOff.onPointerTap -= TurnOffTapped;
    }

    void TurnOnTapped(UpInputData tap) => TurnMachineOn();

    void TurnOffTapped(UpInputData tap) => TurnMachineOff();

    void RoomBeforeSave(Room room) => TurnMachineOff();

    public void TurnMachineOn()
    {
        ShowScore(true);
        ResetScore();
        ResetPuck();
        LockCamera();
    }

    public void TurnMachineOff()
    {
        ShowScore(false);
        ResetPuck();
        // Has to follow ResetPuck, which ends with a push; the puck would otherwise glide about on
        // a table that is off.
        puckRigidbody.Stop();
        UnlockCamera();
    }

    void ShowScore(bool isOn)
    {
        leftScoreDisplay.sceneObject.SetActive(isOn);
        rightScoreDisplay.sceneObject.SetActive(isOn);
    }

    void LockCamera()
    {
        if (cameraController is null)
            return;
        cameraController.TweenCamera(transform.Place.X, CameraHeight, sendEvents: true, CameraSeconds);
        roomManager.CurrentRoom.disableSlide = true;
    }

    void UnlockCamera()
    {
        if (cameraController is null)
            return;
        cameraController.StopTweenCamera();
        roomManager.CurrentRoom.disableSlide = false;
    }

    // ---- the score ----

    /// <summary>A goal, for the half in which the puck is. One that rattles in there counts once.</summary>
    protected override void ContactBegan(Contact contact)
    {
        // While the puck waits to be served again, further contacts belong to the same goal.
        if (WillCall(nameof(ResetPuck)))
            return;
        // Compares world positions: with the table at 3, a puck at 3.4 scores for the right.
        // Exactly in the middle counts for the left.
        if (puck.Place.X > transform.Place.X)
            rightScore++;
        else
            leftScore++;
        UpdateScoreText();
        if (audioSource != null)
        {
            audioSource.clip = scoreSound;
            audioSource.Play();
        }
        CallLater(nameof(ResetPuck), puckResetDelay);
    }

    /// <summary>
    /// Changes the number alone; the display follows at the next UpdateScoreText.
    /// </summary>
    public void IncrementScoreForLeft() => leftScore++;

    public void IncrementScoreForRight() => rightScore++;

    public void ResetScore()
    {
        leftScore = rightScore = 0;
        UpdateScoreText();
    }

    public void UpdateScoreText()
    {
        // At least two digits: 7 becomes "07", while 123 stays "123".
        leftScoreDisplay.text = leftScore.ToString("D2", CultureInfo.InvariantCulture);
        rightScoreDisplay.text = rightScore.ToString("D2", CultureInfo.InvariantCulture);
    }

    /// <summary>Serves from the middle, to either side.</summary>
    public void ResetPuck()
    {
        // The point is given relative to the table, so the serve follows wherever the table
        // stands.
        puck.Place = transform.ToWorld(new(puckResetLocalXposition, puckResetLocalYposition));
        puckRigidbody = puck.Get<Body>();
        // Clears the old motion first, so that the push alone decides how fast the puck leaves.
        puckRigidbody.Stop();
        float strength = new Between(0.5f, 1).Any();
        // Next(2) gives 0 or 1, so left and right are equally likely; a strength of 0.7 becomes
        // -0.7 or 0.7 along X.
        puckRigidbody.AddForce(new(World.Random.Next(2) == 0 ? -strength : strength, 0), ForceMode.Impulse);
    }
}
