namespace Game;

/// <summary>Gives its target a springy punch.</summary>
public class ActionTransformPunch : ActionTransformShaking
{
    public ActionModulePunch m_punch;
    protected override ActionModuleShaking Module => m_punch;
}
