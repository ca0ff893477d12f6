/*
 * Declares the handler that listens for button signals and also answers others who want to leave
 * the mode through IBuildModePromptExitHandler.
 */
#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Objects/Component.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/BuildMode/PipoPlacement/Fwd.h"
#include "Game/Openers/BuildMode.h"

namespace Nimb::Framework {
class OpenQuitPopupOnBackKey;
}

namespace Nimb::Game {

enum class ButtonActionType;
struct IGameModeExit;

// Saves and leaves, or asks first.
class PipoPlacementButtonClickHandleBehaviour : public Component, public IBuildModePromptExitHandler {
public:
    void OnStart() override;
    // True once the exit has been requested, false when the player cancels and stays. A call from
    // outside does not pass through _leaving.
    Task<bool> AskSaveAndExitAsync() override;
    static void Describe(ComponentRecord<PipoPlacementButtonClickHandleBehaviour>& record);

private:
    void HandleButtonClicked(ButtonActionType type);
    void HandleBackKey();
    Task<> SaveAndCloseAsync();
    void Exit();

    Handle<SceneObject> _closeButton;
    // May be absent, as may the exit below, and both are checked before use. The plain pointers
    // further down are used unchecked and must be injected.
    Optional<Framework::OpenQuitPopupOnBackKey> _openQuitPopupOnBackKey;
    Optional<IGameModeExit> _gameModeExit;
    SignalBus* _signalBus = nullptr;
    const BuildModeFlagCollection* _flagCollection = nullptr;
    BlockSelection* _blockSelection = nullptr;
    PipoPlacementSaver* _saver = nullptr;
    BuildModeQuestions* _questions = nullptr;
    // A second press must neither save nor ask again.
    OneFlow _leaving;
    Subscription _clicks;
};

}
