#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Objects/Component.h"
#include "Features/MapEditor/Rules/RuleHolderInfo.h"

namespace Nimb::Game {

class UIPlayRuleConstantList;
class UIPlayRulePresenter;

// The rules of a scene, or of one of its stocks, and the constants of which they speak.
class UIPlayRuleSetEditorPresenter : public Component {
public:
    // The scene is that of the stock.
    void LoadContent(const RuleHolderInfo& holderInfo, std::shared_ptr<PlaySceneEdited> scene);

    void OnDestroy() override { _deleted.Dispose(); }
    static void Describe(ComponentRecord<UIPlayRuleSetEditorPresenter>& record);

private:
    Handle<UIPlayRulePresenter> _rulePresenter;
    Handle<UIPlayRuleConstantList> _ruleConstantList;
    const PlayMapEdited* _playMapEdited = nullptr;
    Subscription _deleted;
};

}
