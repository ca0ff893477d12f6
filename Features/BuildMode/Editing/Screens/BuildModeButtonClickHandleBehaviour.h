#pragma once

#include "Base/Records/BuildingBlueprint.h"
#include "Engine/Core/Event.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Objects/Component.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/BuildMode/Editing/Fwd.h"
#include "Game/Openers/BuildMode.h"

namespace Nimb::Framework {
class OpenQuitPopupOnBackKey;
}

namespace Nimb::Game {

enum class ButtonActionType;
enum class ContentsCustomDetailType;
enum class SaveResultType;
struct BuildModeInputModel;
struct IContentsCustomDetailTypeApplier;
struct IGameModeExit;

// Saves what was built without a plan, and leaves build mode.
class BuildModeButtonClickHandleBehaviour : public Component, public IBuildModePromptExitHandler {
public:
    void OnStart() override;
    // True when the player has left.
    Task<bool> AskSaveAndExitAsync() override;
    static void Describe(ComponentRecord<BuildModeButtonClickHandleBehaviour>& record);

private:
    void HandleButtonClicked(ButtonActionType type);
    Task<> TemporarySaveBuildingAsync();
    Task<> SaveAndActivateBuildingAsync();
    void HandleResult(SaveResultType result);
    // What stands there now. Nothing is selected afterwards.
    BuildingBlueprint Finish() const;
    void Tell(ContentsCustomDetailType type) const;

    // Where build mode must not be left, the interface hides it.
    bool IsCloseDeactivated() const;
    bool TryOpenQuitPopup() const;
    // The draft is not needed any more.
    void ExitGameMode();
    void RequestExit() const;
    void LeaveOrQuit();

    Handle<SceneObject> _closeButton;
    Optional<Framework::OpenQuitPopupOnBackKey> _openQuitPopupOnBackKey;
    Optional<IGameModeExit> _gameModeExit;
    SignalBus* _signalBus = nullptr;
    BlockSelection* _blockSelection = nullptr;
    IBuildModeResultApplier* _buildModeResultApplier = nullptr;
    BuildModeModel* _buildModeModel = nullptr;
    BuildModeInputModel* _inputModel = nullptr;
    BuildModeFlagCollection* _flagCollection = nullptr;
    IStructureAutoSaveService* _autoSaveService = nullptr;
    Optional<IContentsCustomDetailTypeApplier> _contentsCustomDetailTypeApplier;
    OneFlow _saving;
    Subscription _clicks;
};

}
