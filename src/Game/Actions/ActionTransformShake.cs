namespace Game;

/// <summary>Shakes its target.</summary>
public class ActionTransformShake : ActionTransformShaking
{
    public ActionModuleShake m_shake;
    protected override ActionModuleShaking Module => m_shake;
}
