using System.Collections;

namespace Game;

/// <summary>A pinned photo, and its pin.</summary>
public sealed class PaperPinData(SocketHandlerBase socketHandlerBase, SceneObject pin)
{
    public SceneObject pin = pin;
    public SocketHandlerBase socketHandlerBase = socketHandlerBase;
}

/// <summary>Pins each photo that a board receives, and removes the pin with the photo.</summary>
public sealed class PhotoPinSpawner : Component
{
    [Needed]
    public SceneObject[] pinTemplates;

    /// <summary>What hangs there when the room opens is hung up anew, and so gets its pins.</summary>
    public bool discardOnCreate = true;

    [NotStored]
    public Socket photoFrameSocket;

    /// <summary>Seconds until a photo has its pin.</summary>
    [NotStored]
    public float waitTime = 0.2f;

    [NotStored]
    public List<PaperPinData> photoPinPairs = [];

    protected override void Created()
    {
        photoFrameSocket = Get<Socket>();
        if (photoFrameSocket == null)
            return;
        photoFrameSocket.onReceivedHandlerBase += PhotoReceived;
        photoFrameSocket.onRemovedHandlerBase += PhotoRemoved;
    }

    // Not at creation: the photos can be received only when they are there themselves.
    protected override void Started()
    {
        if (discardOnCreate)
            ReceiveAllPhotos();
    }

    protected override void Destroyed()
    {
        if (photoFrameSocket == null)
            return;
        photoFrameSocket.onReceivedHandlerBase -= PhotoReceived;
        photoFrameSocket.onRemovedHandlerBase -= PhotoRemoved;
    }

    public void ReceiveAllPhotos()
    {
        if (photoFrameSocket == null)
            return;
        photoFrameSocket.TryToRemoveAll(false, false);
        foreach (var child in transform.Children.ToArray())
            if (child.Get<SocketHandlerBase>() is { } photo)
                photoFrameSocket.TryToSilentReceive(photo);
    }

    void PhotoReceived(SocketBase board, SocketHandlerBase photo)
    {
        const float Resting = 0.01f,
            Growing = 0.3f;

        waitTime = photo.transform.Child(0).localScale == Vector3.One ? Resting : Growing;
        StartRoutine(PinAfter(waitTime, photo));
    }

    IEnumerator PinAfter(float seconds, SocketHandlerBase photo)
    {
        yield return Wait.Seconds(seconds);
        // It may be in somebody's hand again, or have been there and come back.
        if (photo != null && photoFrameSocket.HasElement(photo) && !photoPinPairs.Exists(pair => pair.socketHandlerBase == photo))
            SpawnNewPin(photo);
    }

    public void SpawnNewPin(SocketHandlerBase photo)
    {
        var pin = pinTemplates[World.Random.Next(pinTemplates.Length)].Copy(transform);
        pin.transform.Position = CalculateBoundTopMiddle(photo);
        pin.transform.Rotation = 0;
        pin.Get<SortingGroup>().order = photo.Get<SortingGroup>().order;
        photoPinPairs.Add(new(photo, pin));
    }

    public void DestroyPin(SocketHandlerBase photo)
    {
        int index = photoPinPairs.FindIndex(pair => pair.socketHandlerBase == photo);
        if (index < 0)
            return;
        photoPinPairs[index].pin.Destroy();
        photoPinPairs.RemoveAt(index);
    }

    void PhotoRemoved(SocketBase board, SocketHandlerBase photo) => DestroyPin(photo);

    /// <summary>Half of its width above its middle: photos are nearly square.</summary>
    public Vector3 CalculateBoundTopMiddle(SocketHandlerBase photo) =>
        photo.sceneObject.CalculateBoundsFromRenderers(out var bounds)
            ? new(bounds.Middle + new Vector2(0, bounds.Width / 2), 0)
            : new(photo.transform.Place, 0);
}
