#pragma once

#include "Base/Records/StructureModel.h"
#include "Base/Types/Amounts.h"
#include "Engine/Core/Event.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Objects/Component.h"
#include "Features/BuildMode/Blueprints/Fwd.h"
#include "Game/Openers/BuildMode.h"
#include "Game/Openers/Fwd.h"

namespace Nimb::Framework {
struct IAlert;
class TopCurrencyListOpener;
}

namespace Nimb::Game {

class BuildTutorialSkipFlow;
enum class ButtonActionType;
enum class ContentsCustomDetailType;
struct BuildModeInputModel;
struct IBuildAttractionLogParameterApplier;
struct IContentsCustomDetailTypeApplier;
struct IGameModeExit;

// Saves what stands of a planned building and leaves, or has the rest done for crystals.
class BuildTutorialModeButtonClickHandleBehaviour : public Component, public IBuildModePromptExitHandler {
public:
    void OnStart() override;
    // True when the player has left. Asks nothing.
    Task<bool> AskSaveAndExitAsync() override;
    static void Describe(ComponentRecord<BuildTutorialModeButtonClickHandleBehaviour>& record);

private:
    void HandleButtonClicked(ButtonActionType type);
    Task<> SkipBuildTutorialAsync();
    Task<bool> TryConfirmSkipAsync(Crystal skipPrice);
    // Nothing is in the player's hand and no request under way afterwards.
    Task<> SettleAsync();
    // False when the server has refused it.
    Task<bool> SaveAsync(StructureModel structure);
    void Tell(ContentsCustomDetailType type) const;

    Optional<IGameModeExit> _gameModeExit;
    SignalBus* _signalBus = nullptr;
    BuildModeFlagCollection* _flagCollection = nullptr;
    BuildTutorialSkipFlow* _skipFlow = nullptr;
    BuildTutorialProgress* _buildTutorialProgress = nullptr;
    BlockSelection* _blockSelection = nullptr;
    BuildModeInputModel* _inputModel = nullptr;
    IBlueprintBuildResultApplier* _resultApplier = nullptr;
    Framework::IAlert* _alert = nullptr;
    BuildTutorialAutoPlayApplier* _autoPlayApplier = nullptr;
    const WalletRecord* _walletRecord = nullptr;
    INotEnoughOpener* _notEnoughOpener = nullptr;
    BuildModeQuestions* _questions = nullptr;
    Optional<Framework::TopCurrencyListOpener> _currencies;
    Optional<IContentsCustomDetailTypeApplier> _contentsCustomDetailTypeApplier;
    Optional<IBuildAttractionLogParameterApplier> _buildAttractionLogParameterApplier;
    Subscriptions _subscriptions;
};

}
