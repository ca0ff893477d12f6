#pragma once

#include "Base/Scenes/InstanceMaterialCollection.h"
#include "Base/Scenes/SceneObjectGroup.h"
#include "Engine/Rendering/SkinnedMeshRenderer.h"
#include "Features/Dialogues/Characters/CharacterPortrait.h"

namespace Nimb::Game {

// A character with a body of its own, at the root of its template. At the right it is the mirror image of itself.
class NpcPortraitPresenter : public Component,
                             public Framework::INpcPortraitPresenter,
                             public ICharacterPortrait,
                             public ICustomLightRenderer {
public:
    // One that it does not know is logged.
    void PlayAnimation(const std::string& stateName) override;
    void SetPosition(bool isRight);
    void SetDirection(bool right) override { SetPosition(!right); }
    void SetSeen(PortraitSeen seen) override;
    void SetUpdateWhenOffScreen(bool isUpdated) override;
    void ApplyLighting(const CustomLighting& lighting) override;
    Transform& Place() override { return GetTransform(); }
    static void Describe(ComponentRecord<NpcPortraitPresenter>& record);

private:
    void Init();

    std::vector<Handle<SkinnedMeshRenderer>> _skinnedMeshRenderers;
    Handle<Animator> _animator;
    std::vector<Handle<Transform>> _mirrorParts;
    // What is seen only on that side. Either may be missing.
    Handle<SceneObjectGroup> _leftOnlyGroup, _rightOnlyGroup;
    bool _initialized = false;
    InstanceMaterialCollection _materialCollection;
};

}
