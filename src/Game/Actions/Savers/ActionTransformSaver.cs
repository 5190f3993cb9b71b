namespace Game;

/// <summary>Saves a transform action's flag. On load an executed one is put at its end pose; an endless spin resumes.</summary>
public sealed class ActionTransformSaver : ActionBaseSaver
{
    public override void Load(USerializer serializer, SerializerInput input)
    {
        base.Load(serializer, input);
        if (TargetActionBase is not ActionTransform { isOn: true } action)
            return;
        if (action.target == null) // before its creation step
            action.target = action.transform;
        if (action.m_transform is { doRotation: true, rotation.mode: RotateMode.WorldAxisAdd or RotateMode.LocalAxisAdd })
            action.Execute();
        else
            action.m_transform.Put(action.target);
    }
}
