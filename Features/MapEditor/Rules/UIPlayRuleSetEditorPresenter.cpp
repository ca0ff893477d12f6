/*
 * Opens the rules of a stock, or those of the scene when the holder has no stock, together with
 * their constants. The rule set is restored against the map before either list receives it, and
 * the rules are refreshed whenever the list of constants reports a deletion.
 */
#include "Features/MapEditor/Rules/UIPlayRuleSetEditorPresenter.h"

#include "Engine/Objects/ComponentRecord.h"
#include "Features/MapEditor/Rules/Constants/UIPlayRuleConstantList.h"
#include "Features/MapEditor/Rules/List/UIPlayRulePresenter.h"
#include "Features/MultiPlay/Model/Maps/PlayMapEdited.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIPlayRuleSetEditorPresenter> registeredUIPlayRuleSetEditorPresenter;
}

void UIPlayRuleSetEditorPresenter::LoadContent(const RuleHolderInfo& holderInfo,
                                               std::shared_ptr<PlaySceneEdited> scene) {
    const auto& stock = holderInfo.StockInfo;
    PlayRuleSetEdited& ruleSet = stock ? stock->RuleSet : scene->RuleSet;
    PlayRuleContextEdited context;
    // Only a stock registers itself, so the rules of a scene start from an empty context.
    if (stock) context.Register(*stock);
    ruleSet.Restore(*_playMapEdited);
    _rulePresenter->LoadContent(holderInfo, ruleSet, context);
    // The scene is given away here, so it must not be used below.
    _ruleConstantList->LoadContent(ruleSet, std::move(scene));
    // The callback holds this, which is why OnDestroy disposes of the subscription.
    _deleted = _ruleConstantList->AfterDeleteParameter.Subscribe([this] { _rulePresenter->Refresh(); });
}

void UIPlayRuleSetEditorPresenter::Describe(ComponentRecord<UIPlayRuleSetEditorPresenter>& record) {
    using Self = UIPlayRuleSetEditorPresenter;
    record.Fields<&Self::_rulePresenter, &Self::_ruleConstantList>();
    record.Injects<&Self::_playMapEdited>();
}

}
