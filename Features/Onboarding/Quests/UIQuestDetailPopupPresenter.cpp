#include "Features/Onboarding/Quests/UIQuestDetailPopupPresenter.h"

#include "Data/Tables/Rewards/RewardTable.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Objects/Templates.h"
#include "Features/Dialogues/Characters/CharacterFactory.h"
#include "Features/Dialogues/Characters/CharacterPortrait.h"
#include "Features/Onboarding/Quests/QuestCompleteFlow.h"
#include "Features/Onboarding/Quests/UIQuestConditionPresenter.h"
#include "Framework/System/Signals/GlobalEventBus.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIQuestDetailPopupPresenter> registeredUIQuestDetailPopupPresenter;
}

void UIQuestDetailPopupPresenter::LoadContents(const QuestProgressModel& quest) {
    _quest.emplace(quest);
    const QuestMemberInfo& info = quest.QuestMemberInfo;
    _title->Text = (*_textRepo)[info.Title];
    _conditionScrollView->Initialize(static_cast<int>(info.CompleteCondition.size()),
                                     [this](ListView& list, int index) { return OnGetItemByIndex(list, index); });
    _fsmController->SetStateWithoutTransition(quest.IsFulfilled());
    ShowBalloon((*_textRepo)[info.Desc]);
    ShowReward(info.RewardKey());
    ShowNpc(info.Npc);
}

ListViewItem* UIQuestDetailPopupPresenter::OnGetItemByIndex(ListView& list, int index) const {
    ListViewItem& item = list.NewListViewItem();
    if (!std::exchange(item.IsInitialized, true)) Inject(item.Owner(), *_container);
    const auto i = static_cast<std::size_t>(index);
    item.GetComponent<UIQuestConditionPresenter>()->LoadContents(_quest->QuestMemberInfo.CompleteCondition[i],
                                                                 _quest->ConditionProgressList[i]);
    return &item;
}

void UIQuestDetailPopupPresenter::ShowBalloon(const std::string& words) {
    _npcTalkBalloon->SetActive(!words.empty());
    _description->Text = words;
}

void UIQuestDetailPopupPresenter::ShowReward(std::optional<int> rewardKey) {
    _rewardList->Owner().SetActive(rewardKey.has_value());
    if (rewardKey) _rewardList->LoadContents((*_rewards)[*rewardKey].RewardGroup());
}

void UIQuestDetailPopupPresenter::ShowNpc(const Npc& npc) {
    if (!_characters || !_portraits) return;
    const std::shared_ptr<Character> character = _characters->Npc(npc.NpcName());
    _npcNameText->Text = character->Name;
    if (!character->PortraitDef) return;
    _portraits->Create(*character->PortraitDef, *_npcStageRoot).PlayAnimation(npc.Emotion());
}

void UIQuestDetailPopupPresenter::HandleOnClickComplete() { _completeFlow->RunAsync(_quest->QuestKey, Owner()); }

void UIQuestDetailPopupPresenter::OnDestroy() {
    if (!_quest) return;
    _globalEventBus->InvokePlayEvent(PlayEventType::PopupClosed_Quest,
                                     Framework::PlayEventArgs(_quest->QuestNameKey().ToString()));
}

void UIQuestDetailPopupPresenter::Describe(ComponentRecord<UIQuestDetailPopupPresenter>& record) {
    using Self = UIQuestDetailPopupPresenter;
    record.Field<&Self::_fsmController>();
    record.Field<&Self::_title>();
    record.Field<&Self::_description>();
    record.Field<&Self::_npcStageRoot>();
    record.Field<&Self::_conditionScrollView>();
    record.Field<&Self::_rewardList>();
    record.Field<&Self::_npcTalkBalloon>();
    record.Field<&Self::_npcNameText>();
    record.Operation("HandleOnClickComplete", &Self::HandleOnClickComplete);
    record.Inject(&Self::_container);
    record.Inject(&Self::_textRepo);
    record.Inject(&Self::_rewards);
    record.Inject(&Self::_characters);
    record.Inject(&Self::_portraits);
    record.Inject(&Self::_globalEventBus);
    record.Inject(&Self::_completeFlow);
}

}
