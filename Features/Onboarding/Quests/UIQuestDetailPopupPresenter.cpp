/*
 * Fills the popup for one quest and reports its closing. LoadContents stores a copy of the quest,
 * and the condition rows, the complete button and OnDestroy read that copy later, so it has to run
 * before them. Each row gets a function from FindWay that leads the player to where the condition
 * can be met. Taking such a way marks the popup as left on purpose, which keeps OnDestroy from
 * sending the closing event.
 */
#include "Features/Onboarding/Quests/UIQuestDetailPopupPresenter.h"

#include "Data/Tables/Rewards/RewardTable.h"
#include "Data/Texts/TextRepo.h"
#include "Features/Dialogues/Characters/CharacterFactory.h"
#include "Features/Dialogues/Characters/CharacterPortrait.h"
#include "Features/Onboarding/Quests/QuestCompleteFlow.h"
#include "Features/Onboarding/Quests/UIQuestConditionPresenter.h"
#include "Framework/System/IFeatureLock.h"
#include "Framework/System/Signals/GlobalEventBus.h"
#include "Game/Openers/Guides.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIQuestDetailPopupPresenter> registeredUIQuestDetailPopupPresenter;
}

void UIQuestDetailPopupPresenter::LoadContents(const QuestProgressModel& quest) {
    // Comes before the list is set up, because OnGetItemByIndex reads _quest as soon as the list
    // asks for a row.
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

ListViewItem* UIQuestDetailPopupPresenter::OnGetItemByIndex(ListView& list, int index) {
    ListViewItem& item = list.NewListViewItem();
    item.InjectOnce(*_container);
    const auto i = static_cast<std::size_t>(index);
    // Conditions and their progress are matched by index, so both lists need the same order and
    // ConditionProgressList must be at least as long.
    const PlayCondition& condition = _quest->QuestMemberInfo.CompleteCondition[i];
    const PlayConditionProgress& progress = _quest->ConditionProgressList[i];
    item.GetComponent<UIQuestConditionPresenter>()->LoadContents(condition, progress, FindWay(condition, progress));
    return &item;
}

std::function<void()> UIQuestDetailPopupPresenter::FindWay(const PlayCondition& condition,
                                                           const PlayConditionProgress& progress) {
    const bool isLocked = _featureLock->IsLocked(FeatureType::ForceUIMove);
    // An empty function tells the row that there is nowhere to go: the condition is met already,
    // forced moves are locked, or the service knows no move for it.
    if (progress.IsFulfilled() || isLocked || !_forceUIMoveService->CanMove(condition)) return nullptr;
    // The condition is captured by reference and lives inside _quest, so the function is valid
    // just as long as this popup and its stored copy.
    return [this, &condition] { Leave(condition); };
}

void UIQuestDetailPopupPresenter::Leave(const PlayCondition& condition) {
    // Set before Move, since Move closes the popup and OnDestroy then reads this flag.
    _isOnTheWay = _forceUIMoveService->CanMove(condition);
    // Closes this popup.
    _forceUIMoveService->Move(condition, true);
}

void UIQuestDetailPopupPresenter::ShowBalloon(const std::string& words) {
    _npcTalkBalloon->SetActive(!words.empty());
    _description->Text = words;
}

void UIQuestDetailPopupPresenter::ShowReward(std::optional<int> rewardKey) {
    // Without a reward key the whole list object is hidden and the table isn't asked.
    _rewardList->Owner().SetActive(rewardKey.has_value());
    if (rewardKey) _rewardList->LoadContents((*_rewards)[*rewardKey].RewardGroup());
}

void UIQuestDetailPopupPresenter::ShowNpc(const Npc& npc) {
    // Both factories are optional. If either is absent, the name and the stage stay as they were.
    if (!_characters || !_portraits) return;
    const std::shared_ptr<Character> character = _characters->Npc(npc.NpcName());
    _npcNameText->Text = character->Name;
    // A character without a portrait still shows his name, which is why this check follows the
    // text.
    if (!character->PortraitDef) return;
    _portraits->Create(*character->PortraitDef, *_npcStageRoot).PlayAnimation(npc.Emotion());
}

void UIQuestDetailPopupPresenter::HandleOnClickComplete() { _completeFlow->RunAsync(_quest->QuestKey, Owner()); }

void UIQuestDetailPopupPresenter::OnDestroy() {
    // What guides players after a quest would only stand in the way of those who are led there.
    if (!_quest || _isOnTheWay) return;
    _globalEventBus->InvokePlayEvent(PlayEventType::PopupClosed_Quest,
                                     Framework::PlayEventArgs(_quest->QuestNameKey().ToString()));
}

void UIQuestDetailPopupPresenter::Describe(ComponentRecord<UIQuestDetailPopupPresenter>& record) {
    using Self = UIQuestDetailPopupPresenter;
    record.Fields<&Self::_fsmController, &Self::_title, &Self::_description, &Self::_npcStageRoot,
                  &Self::_conditionScrollView, &Self::_rewardList, &Self::_npcTalkBalloon, &Self::_npcNameText>();
    record.Operations<&Self::HandleOnClickComplete>();
    record.Injects<&Self::_container, &Self::_textRepo, &Self::_rewards, &Self::_characters, &Self::_portraits,
                   &Self::_globalEventBus, &Self::_completeFlow, &Self::_forceUIMoveService, &Self::_featureLock>();
}

}
