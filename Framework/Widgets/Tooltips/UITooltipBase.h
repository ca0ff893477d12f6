#pragma once

#include "Engine/Animation/Animator.h"
#include "Engine/Objects/SceneObject.h"
#include "Framework/Widgets/Fwd.h"

namespace Nimb::Framework {

enum class AutoHide { No, Yes };

// A small view that says something about what it stands next to.
class UITooltipBase : public Component {
public:
    // Wraps the tooltip alone, so that hiding it hides all that belongs to it.
    void SetContainer(SceneObject& container) { _container = container; }
    void ShowAndSetAnimator(AutoHide autoHide);
    void HideTooltip();
    // Its size has to fit its content before it is placed.
    virtual void ForceRebuildLayoutImmediate();

    static void Describe(ComponentRecord<UITooltipBase>& record);

private:
    Handle<Animator> _animator;
    Handle<SceneObject> _container;
    AutoHide _autoHide = AutoHide::Yes;
};

}
