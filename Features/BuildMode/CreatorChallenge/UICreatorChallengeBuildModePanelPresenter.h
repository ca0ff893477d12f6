/*
 * Ties the progress of a challenge to the controllers and texts of its panel. Of the raw pointers
 * it holds, those to the progress and the signal bus allow changes, while the tables and the guide
 * can only be read.
 */
#pragma once

#include <vector>

#include "Engine/Core/Event.h"
#include "Engine/Interface/Fwd.h"
#include "Engine/Objects/Component.h"
#include "Features/BuildMode/CreatorChallenge/Fwd.h"

namespace Nimb::Data {
class CreatorChallengeBlockListTable;
class TextRepo;
}

namespace Nimb::Framework {
class SimpleFSMController;
}

namespace Nimb::Game {

// What the building needs, and whether it has that.
class UICreatorChallengeBuildModePanelPresenter : public Component {
public:
    void OnStart() override;
    void HandleOnClickProgressUI();
    static void Describe(ComponentRecord<UICreatorChallengeBuildModePanelPresenter>& record);

private:
    void UpdateProgressUI();
    // Those that want these blocks.
    void Highlight(const std::vector<BlockKey>& blocks) const;

    // One for each condition, or more.
    std::vector<Handle<Framework::SimpleFSMController>> _conditionControllers;
    std::vector<Handle<UIText>> _conditionTexts;
    // Null until set from outside, like the pointers below, since no constructor fills them.
    CreatorChallengeBuildProgress* _progress = nullptr;
    const CreatorChallengeBuildModeConditionBlockGuideProcessor* _guideProcessor = nullptr;
    const CreatorChallengeBlockListTable* _blockLists = nullptr;
    const TextRepo* _textRepo = nullptr;
    SignalBus* _signalBus = nullptr;
    // As the last member it is destroyed first, while the lists above still exist.
    Subscriptions _subscriptions;
};

}
