/*
 * Declares a button that hides instances by kind, where the mask says which kinds it governs and a
 * flag says whether they are hidden now.
 */
#pragma once

#include "Base/Types/Flags.h"
#include "Engine/Core/Event.h"
#include "Engine/Objects/Component.h"
#include "Features/MapEditor/Editing/Fwd.h"

namespace Nimb::Framework {
class SimpleFSMController;
}

namespace Nimb::Game {

// Each kind has its own bit, so a mask of 3 covers both areas and props.
enum class HideInstanceType { None = 0, Area = 1, Prop = 2 };

// Hides one kind of things, so that the author sees the others.
class UIPlayMapEditorShowInstancePresenter : public Component {
public:
    void HandleOnClickButton();

    void OnStart() override;
    void OnDestroy() override;
    static void Describe(ComponentRecord<UIPlayMapEditorShowInstancePresenter>& record);

private:
    void Apply() const;

    // Whether they are hidden.
    Handle<Framework::SimpleFSMController> _fsmController;
    // Set per component through its fields; with None the button changes no object.
    HideInstanceType _hideInstanceTypes = HideInstanceType::None;
    PlayMapInstanceCollection* _instanceCollection = nullptr;
    PlaySceneEditedModel* _sceneEditedModel = nullptr;
    SignalBus* _signalBus = nullptr;
    bool _isHide = false;
    Subscriptions _subscriptions;
};

}

namespace Nimb::Base {

// Stands in Nimb::Base because a specialization belongs in the namespace of its template.
template <>
inline constexpr bool IsFlags<Game::HideInstanceType> = true;

}
