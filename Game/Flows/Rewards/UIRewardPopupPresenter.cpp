/*
 * Fills a popup with one cell per reward and lets a tap hurry it or close it. Rewards become new
 * cells under the content root, while optional cells are existing objects moved there from
 * elsewhere. The effector takes over once the root is full, and the timeline's state decides what
 * a tap means.
 */
#include "Game/Flows/Rewards/UIRewardPopupPresenter.h"

#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Injection/Container.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/Templates.h"
#include "Framework/Screens/Popups/PopupExits.h"
#include "Framework/Widgets/Items/UIContentsLoaderItemInfo.h"
#include "Game/Flows/Pipos/UIPipoCellPresenter.h"
#include "Game/Flows/Rewards/UIRewardAppearEffector.h"
#include "Model/Records/Pipos/PerkPipoRecordSet.h"
#include "Model/Records/Players/AccountRecords.h"
#include "World/Cutscenes/SkippableTimeline.h"

namespace Nimb::Game {

void UIRewardPopupPresenter::LoadContents(const RewardGroup& rewardGroup,
                                          const std::vector<RewardPopupOptionalCell>& optionalCells) {
    for (const RewardPair& reward : rewardGroup.ConvertToDisplayRewardPairs()) Add(reward);
    for (const RewardPopupOptionalCell& cell : optionalCells) Add(cell);
    // Comes last, because the effector takes the children that the root has at this moment.
    _rewardEffector->Initialize(*_contentRoot, _scrollRect.Get());
}

void UIRewardPopupPresenter::Add(const RewardPair& reward) {
    // A pipo gets a cell of its own kind; all other rewards share the template.
    if (const auto pipo = reward.Key.TryCast<PerkKey>()) return Add(*pipo);
    auto& cell = Templates::Instantiate(*_cellTemplate, _contentRoot.Get(), *_container);
    // Makes the copy visible even if the template itself is kept inactive.
    cell.Owner().SetActive(true);
    cell.LoadContents(reward.Key, reward.Amount);
}

void UIRewardPopupPresenter::Add(PerkKey pipo) {
    const auto& original = *AssetCatalog::Instance().Load<SceneObject>("UIPipoCell");
    SceneObject& cell = Templates::Instantiate(original, _contentRoot.Get(), *_container);
    // The record made for a missing pipo goes to the cell alone and is not added to the player's
    // set.
    auto record = _pipos->TryGet(pipo);
    // One that the player does not have yet is shown as a new one.
    if (!record) record = std::make_shared<PerkPipoRecord>(PerkPipoGuid{_user->Mid, pipo}, Level::One);
    cell.GetComponent<UIPipoCellPresenter>()->LoadContents(std::move(record), true);
}

void UIRewardPopupPresenter::Add(const RewardPopupOptionalCell& cell) const {
    // It may have gone with the caller's screen while other rewards were shown.
    if (!cell.Cell) return;
    Transform& place = cell.Cell->GetTransform();
    place.SetParent(_contentRoot.Get(), Keep::WorldPlace);
    // The index counts among the reward cells, which are already in place. Without one the cell
    // stays where the new parent has put it.
    if (cell.SiblingIndex) place.SetSiblingIndex(*cell.SiblingIndex);
    // Keeping the world place can change the local scale, so it is set back to match the other
    // cells.
    place.SetLocalScale(Vector3::One);
}

void UIRewardPopupPresenter::HandleOnTap() {
    // A tap while the timeline is neither finished nor skippable does nothing.
    if (_directorStateBehaviour->IsFinished()) {
        Framework::PopupUtils::ExitNearestPopupAsync(Owner());
    } else if (_directorStateBehaviour->IsSkippable()) {
        // Comes before the skip: its cancelled token stops StartSpawnCells from playing the cells
        // again, should the rest of the timeline still call it.
        _rewardEffector->ForceFinish();
        _directorStateBehaviour->Skip();
    }
}

void UIRewardPopupPresenter::Describe(ComponentRecord<UIRewardPopupPresenter>& record) {
    using Self = UIRewardPopupPresenter;
    record.Fields<&Self::_scrollRect, &Self::_contentRoot, &Self::_cellTemplate, &Self::_rewardEffector,
                  &Self::_directorStateBehaviour>();
    record.Operations<&Self::HandleOnTap>();
    record.Injects<&Self::_container, &Self::_pipos, &Self::_user>();
}

namespace {
const RegisterComponent<UIRewardPopupPresenter> registeredUIRewardPopupPresenter;
}

}
