/*
 * A clock that reads the countdown state for its text and gauge, and takes messages for what
 * happens once per number.
 */
#pragma once

#include <optional>
#include <string>

#include "Engine/Core/Event.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/MultiPlay/Screens/Fwd.h"

namespace Nimb::Game {

class UICountDownPresenter;

// What is left of the countdown that all players share.
class UIMultiPlayTimePresenter : public Component {
public:
    // "62:05"
    static std::string FormatTime(int totalSeconds);

    void OnStart() override;
    void OnUpdate() override;
    void OnDestroy() override;
    static void Describe(ComponentRecord<UIMultiPlayTimePresenter>& record);

private:
    void OnHandleUpdateCountDownMessage(std::optional<int> seconds);
    void Flash(int seconds);
    void Tick(int seconds) const;

    Handle<SceneObject> _root;
    Handle<UIText> _timeText;
    Handle<SlicedFilledImage> _gauge;
    Handle<SceneObject> _countDown;
    PlayMapCountdownStorage* _countdownStorage = nullptr;
    const IPlayRoom* _room = nullptr;
    const Framework::UILayerManager* _uiLayerManager = nullptr;
    // May be missing; the clock then runs without sound.
    Optional<Framework::ISoundPlayer> _sounds;
    // Lies in the effect layer, not below this component, and can be gone before the clock is.
    Handle<UICountDownPresenter> _countDownPresenter;
    // The number handled last, against which the next message is compared.
    int _prevCountdownNumber = 0;
    Subscription _updates;
};

}
