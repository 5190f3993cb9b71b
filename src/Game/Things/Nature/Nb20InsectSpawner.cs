/*
 * Keeps a pool of insect templates and sends out a copy of one when a watched action or animation
 * ends. Started fills the pool and hooks the events; SpawnInsect draws a template at random,
 * copies it and hands the copy this spawner, from which it reads its destinations. The template
 * goes back into availableInsects when its copy is caught.
 */
namespace Game;

/// <summary>Lets an insect out whenever an action has finished: a lid that was lifted, for example.</summary>
public sealed class Nb20InsectSpawner : Component
{
    public Nb20Insect[] insectsToSpawn = [];

    [Needed]
    public Transform firstDestination;

    /// <summary>At least two.</summary>
    public Transform[] targetDestinations = [];

    /// <summary>Insects live there; its socket takes those that are caught.</summary>
    [Needed]
    public Transform parentTransform;
    public ActionTransform actionTransform;
    public ActionBaseAnimator animator;

    /// <summary>When the action was executed; otherwise when it was taken back.</summary>
    public bool triggerOnExecute = true;

    /// <summary>Those that aren't out.</summary>
    [NotStored]
    public List<Nb20Insect> availableInsects = [];
    bool firstStart = true;

    protected override void Started()
    {
        // A later run keeps the list as it is, so templates that are out don't return early.
        if (firstStart)
            availableInsects = [.. insectsToSpawn];
        firstStart = false;
        // The action and the animator are hooked independently; with both set, each one's end lets
        // an insect out.
        if (actionTransform != null && triggerOnExecute)
            actionTransform.m_transform.OnExecuteEnd += SpawnInsect;
        else if (actionTransform != null)
            actionTransform.m_transform.OnRevertEnd += SpawnInsect;
        if (animator != null && triggerOnExecute)
            animator.OnAnimationExecuteEnd += AnimationEnded;
        else if (animator != null)
            animator.OnAnimationRevertEnd += AnimationEnded;
    }

    protected override void Destroyed()
    {
        if (actionTransform != null)
        {
            // Both events are cleared whatever triggerOnExecute says; removing a handler that
            // isn't attached does nothing.
            actionTransform.m_transform.OnExecuteEnd -= SpawnInsect;
            actionTransform.m_transform.OnRevertEnd -= SpawnInsect;
        }
        if (animator != null)
        {
            animator.OnAnimationExecuteEnd -= AnimationEnded;
            animator.OnAnimationRevertEnd -= AnimationEnded;
        }
    }

    void AnimationEnded(object sender, int index, int count) => SpawnInsect();

    public void SpawnInsect()
    {
        // With all templates out, the trigger passes without effect.
        if (availableInsects.Count == 0)
            return;
        var template = availableInsects[World.Random.Next(availableInsects.Count)];
        // Copied inactive, so that it is in place before it is switched on.
        var insect = template.sceneObject.Copy(parentTransform, active: false).Get<Nb20Insect>();
        (insect.transform.Place, insect.transform.Rotation) = (template.transform.Place, 0);
        insect.sceneObject.SetActive(true);
        insect.insectTemplate = template;
        availableInsects.Remove(template);
        insect.InitializeInsect(this);
    }
}
