#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Objects/Component.h"
#include "Engine/Tasks/Task.h"
#include "Features/Onboarding/Fwd.h"
#include "World/Cutscenes/Fwd.h"

namespace Nimb::Data {
class DialogueCharTable;
class PipoPresetTable;
}

namespace Nimb::Game {

// The film itself. Players who skip it still see its last moments.
class IntroCinematicBehaviour : public Component {
public:
    // Whether the player has skipped it.
    Task<bool> WaitForFinish() const { return _finish.GetTask(); }
    void HandleOnClickSkipButton();

    void OnStart() override;
    void OnDestroy() override { _finish.TrySetResult(false); }
    static void Describe(ComponentRecord<IntroCinematicBehaviour>& record);

private:
    void Dress();

    Handle<CutsceneReceiver> _cutsceneReceiver;
    std::shared_ptr<LabelMarkerAsset> _jumpOnSkipMarker;
    // Who sits in the rocket.
    Handle<UIPipoFullImageRenderPresenter> _player, _cosmo;
    const Model::MypoRecord* _mypo = nullptr;
    const PipoAppearanceServiceCollection* _appearances = nullptr;
    const Data::DialogueCharTable* _characters = nullptr;
    const Data::PipoPresetTable* _presets = nullptr;
    CompletionSource<bool> _finish;
    bool _clickedSkip = false;
    Subscription _phases;
};

}
