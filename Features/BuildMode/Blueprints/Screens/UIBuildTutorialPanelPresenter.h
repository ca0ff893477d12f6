#pragma once

#include <vector>

#include "Base/Types/BlockKeys.h"
#include "Engine/Core/Event.h"
#include "Engine/Interface/Fwd.h"
#include "Engine/Objects/Component.h"
#include "Features/BuildMode/Blueprints/Fwd.h"

namespace Nimb::Framework {
class UIElementEnoughText;
}

namespace Nimb::Game {

class UIBuildTutorialItemCell;
class UIBuildTutorialStepDot;

// How far the building is, the blocks that the step needs, and what it costs to have the rest done.
class UIBuildTutorialPanelPresenter : public Component {
public:
    void OnStart() override;
    // A second call closes it.
    void OpenPreview();
    static void Describe(ComponentRecord<UIBuildTutorialPanelPresenter>& record);

private:
    void HandleOnStepProceed();
    void SetProgress();
    void SpawnDotsForEachSteps();
    void UpdateItems();
    void UpdateSkipPrice();
    int CountLeft(BlockKey key) const;

    Handle<UIText> _stepText, _percentage;
    Handle<SlicedFilledImage> _progressBar;
    Handle<Transform> _progressBarArea;
    std::vector<Handle<UIBuildTutorialStepDot>> _stepDots;
    Handle<SceneObject> _stepDot, _list, _content, _preview;
    std::vector<Handle<UIBuildTutorialItemCell>> _cells;
    Handle<SceneObject> _skipButtonRoot;
    Handle<Framework::UIElementEnoughText> _skipPrice;
    Container* _diContainer = nullptr;
    BuildTutorialProgress* _progress = nullptr;
    BlockSelection* _blockSelection = nullptr;
    IBlueprintBuildResultApplier* _resultApplier = nullptr;
    SignalBus* _signalBus = nullptr;
    const TextRepo* _textRepo = nullptr;
    const WalletRecord* _walletRecord = nullptr;
    Subscriptions _subscriptions;
};

}
