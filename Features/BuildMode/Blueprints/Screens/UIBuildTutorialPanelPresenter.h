#pragma once

#include "Base/Types/ObjectStackFlag.h"
#include "Engine/Core/Event.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Objects/Component.h"
#include "Engine/Tasks/Task.h"
#include "Features/BuildMode/Blueprints/Fwd.h"

namespace Nimb::Framework {
class SimpleFSMController;
class UIElementEnoughText;
}

namespace Nimb::Game {

class UIBuildTutorialPreviewPresenter;
class UIFirstStepDragGuidePresenter;
enum class BuildModeOptions;
struct BuildModeInputModel;
struct IGuideDialogue;

// The screen of buildings that follow a plan. It steps back for whatever needs the view.
class UIBuildTutorialPanelPresenter : public Component {
public:
    void OnStart() override;
    void OnDestroy() override;
    // A second call closes it.
    void OpenPreview();
    static void Describe(ComponentRecord<UIBuildTutorialPanelPresenter>& record);

private:
    enum class State { Normal, Preview, PreviewOnStart, Dialogue, Skip };

    void Subscribe();
    // For as long as the subscription lives, or something newer needs the view.
    Subscription SetFsmFlag(const FlagOwner& key, State state);
    void UpdateState();
    void HandleOnStepProceed();
    void HandleOnStartSequence();
    void HandleOnEndSequence();
    Task<> HandleTutorialPopupOpen(Handle<SceneObject> popup);
    // The whole building first, then how to begin.
    Task<> ShowBeginningAsync();
    Task<> OpenPreviewOnStartAsync();
    Task<> UpdateGuideAsync();
    Task<> ShowGuideAsync(TextKey description);
    void CloseGuide();
    // What is said when the step begins. Mostly nothing.
    TextKey FindDescription() const;
    void UpdateSkipPrice();

    Handle<UIBuildTutorialPreviewPresenter> _previewPresenter;
    Handle<UIFirstStepDragGuidePresenter> _firstStepDragGuide;
    Handle<Framework::SimpleFSMController> _simpleFSMController;
    Handle<SceneObject> _previewButton, _skipButtonRoot, _hintBotRoot;
    Handle<Framework::UIElementEnoughText> _skipPrice;
    IEditWheelWidgetProvider* _editWheelWidgetProvider = nullptr;
    IBlueprintBuildResultApplier* _resultApplier = nullptr;
    BuildTutorialProgress* _progress = nullptr;
    const BuildTutorialTable* _buildTutorialTable = nullptr;
    BlockSelection* _blockSelection = nullptr;
    Optional<IGuideDialogue> _guideDialoguePlayer;
    GameEventBus* _gameEventBus = nullptr;
    DialogueEventBus* _dialogueEventBus = nullptr;
    const SegmentRecord* _segmentRecord = nullptr;
    const BuildModeInputModel* _inputModel = nullptr;
    Optional<BuildModeOptions> _buildModeOptions;
    Named<int, "TutorialStepIndex"> _initialStepIndex;
    SignalBus* _signalBus = nullptr;
    const TextRepo* _textRepo = nullptr;
    const WalletRecord* _walletRecord = nullptr;
    DisplayRecordValue* _displayRecordValue = nullptr;

    // The last step whose guide was shown.
    int _stepIndex = 0;
    std::optional<int> _currentGuideDialogue;
    Task<> _showPreviewTask;
    ObjectStackFlag<State> _fsmStack;
    Subscription _preview, _dialogue, _skip;
    Subscriptions _subscriptions;
};

}
