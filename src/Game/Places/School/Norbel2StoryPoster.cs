namespace Game;

/// <summary>Shows a picture from the book that somebody reads on the seat.</summary>
public sealed class Norbel2StoryPoster : Component
{
    [Needed]
    public Socket chairSocket;

    /// <summary>What is a book.</summary>
    public KeyTag bookKeyTag;

    /// <summary>A book's number says which part of this is its picture.</summary>
    [Needed]
    public Transform postersParent;

    CharacterController character;

    /// <summary>Where they wear things.</summary>
    Socket accesories;

    /// <summary>The seat that it listens to: it may be told so before its first step.</summary>
    Socket heard;

    protected override void Started()
    {
        SubscribeToEvents();
        if (chairSocket.Count > 0)
            ChairSocket_onReceivedHandlerBase(chairSocket, chairSocket.ElementAt(0));
    }

    protected override void Destroyed() => UnSubscribeFromEvents();

    public void SubscribeToEvents()
    {
        if (ReferenceEquals(heard, chairSocket))
            return;
        UnSubscribeFromEvents();
        heard = chairSocket;
        heard.onReceivedHandlerBase += ChairSocket_onReceivedHandlerBase;
        heard.onRemovedHandlerBase += ChairSocket_onRemovedHandlerBase;
    }

    public void UnSubscribeFromEvents()
    {
        if (heard != null)
        {
            heard.onReceivedHandlerBase -= ChairSocket_onReceivedHandlerBase;
            heard.onRemovedHandlerBase -= ChairSocket_onRemovedHandlerBase;
        }
        heard = null;
        ForgetReader();
    }

    void ChairSocket_onReceivedHandlerBase(SocketBase seat, SocketHandlerBase sitter)
    {
        ForgetReader();
        character = sitter.sceneObject.Below<CharacterController>();
        accesories = character.OrNull()?.socketData.outfit;
        if (accesories == null)
            return;
        foreach (var kind in accesories.sceneObject.AllBelow<DataHolderKeyTag>())
            if (kind.GetValue(0) == bookKeyTag)
            {
                SelectPoster(kind.transform);
                break;
            }
        accesories.onReceivedHandlerBase += Accesories_onReceivedHandlerBase;
        accesories.onRemovedHandlerBase += Accesories_onRemovedHandlerBase;
    }

    void ChairSocket_onRemovedHandlerBase(SocketBase seat, SocketHandlerBase sitter)
    {
        ClearPoster();
        ForgetReader();
    }

    void ForgetReader()
    {
        if (accesories != null)
        {
            accesories.onReceivedHandlerBase -= Accesories_onReceivedHandlerBase;
            accesories.onRemovedHandlerBase -= Accesories_onRemovedHandlerBase;
        }
        accesories = null;
    }

    void Accesories_onReceivedHandlerBase(SocketBase worn, SocketHandlerBase thing) => SelectPoster(thing.transform);

    void Accesories_onRemovedHandlerBase(SocketBase worn, SocketHandlerBase thing) => ClearPoster();

    void SelectPoster(Transform book)
    {
        if (book.sceneObject.Below<DataHolderInt>() is not { } number)
            return;
        int poster = number.GetValue();
        if (poster >= 0 && poster < postersParent.childCount)
            postersParent.Child(poster).sceneObject.SetActive(true);
        else
            Debug.LogWarning($"{name} has no poster {poster}", this);
    }

    void ClearPoster()
    {
        foreach (var poster in postersParent.Children)
            poster.sceneObject.SetActive(false);
    }
}
