/*
 * Runs a choice in two pages, first the Pipo and then his pose, and gives the outcome through the
 * task of _result. Each choice is written to the repo at once by Apply(), while _before keeps the
 * state from the opening so that Cancel can put it back. _pipo and _pose hold the current choice,
 * and the grids read them whenever their cells are refreshed. Choosing a Pipo who stands elsewhere
 * first asks whether to take him from there.
 */
#include "Features/BuildMode/PipoPlacement/Screens/UIPipoAppearanceSelect.h"

#include <algorithm>

#include "Base/Interface/Texts.h"
#include "Data/Tables/Pipos/PerkPipoTables.h"
#include "Data/Texts/Keys/CommonTextKeys.h"
#include "Data/Texts/Keys/PipoTextKeys.h"
#include "Data/Texts/TextRepoUtils.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/BuildMode/Editing/Session/BuildModeQuestions.h"
#include "Features/BuildMode/PipoPlacement/Mannequins/PipoMannequinRecordSetProxy.h"
#include "Features/BuildMode/PipoPlacement/Mannequins/PipoPlacementRepo.h"
#include "Features/BuildMode/PipoPlacement/Mannequins/PipoPoseProvider.h"
#include "Features/BuildMode/PipoPlacement/Screens/PipoChoiceCells.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/System/IAlert.h"
#include "Model/Records/Pipos/PerkPipoRecordSet.h"

namespace Nimb::Game {

namespace {

// Used as the states of _pageController.
enum Page { PipoPage, PosePage };

}

using Keys = PipoPlacementModeTextKeys;

void UIPipoAppearanceSelect::OnAwake() {
    for (const auto& pipo : *_pipoRecords) _pipos.push_back(pipo->PerkKey());
    // The sort is stable, so Pipos of the same grade keep the order of the records. Grades 1, 3,
    // 2, 3 become the second, the fourth, the third and the first.
    std::ranges::stable_sort(_pipos, std::ranges::greater(),
                             [this](PerkKey pipo) { return (*_pipoDetails)[pipo].Grade; });
    SetText(_pipoTitle, TextRepoUtils::Format(*_textRepo, Keys::SelectPipoTitle, std::ssize(_pipos)));
    _pipoGrid->Initialize(static_cast<int>(_pipos.size()),
                          [this](GridView&, int index, int, int) { return GetPipoCell(index); });
    // The number of poses depends on the Pipo, so this grid starts empty and gets its count in
    // ConfirmSelectPipo.
    _poseGrid->Initialize(0, [this](GridView&, int index, int, int) { return GetPoseCell(index); });
}

Task<bool> UIPipoAppearanceSelect::OpenAsync(EditedBlockId mannequin) {
    _mannequin = mannequin;
    // CancelAsync compares with this state and restores it, so it has to be taken before any
    // choice is applied.
    _before = (*_repo)[mannequin];
    _pipo = _before.PerkKey;
    _pose = _before.Pose;
    _pageController->SetStateWithoutTransition(PipoPage);
    // Every opening needs a fresh source, since the one before may already hold a result.
    _result = {};
    _pipoGrid->MoveToItem(0);
    RefreshPipos();
    return _result.GetTask();
}

void UIPipoAppearanceSelect::RefreshPipos() {
    // The bool serves as the state: 0 without a Pipo, 1 with one.
    _confirmPipoController->SetStateWithoutTransition(_pipo.has_value());
    _pipoGrid->RefreshAllShownItems();
}

// Asks two sources: the mannequin records, and the repo of the current edit. In the repo the
// mannequin being edited does not count, so its own Pipo is not marked.
bool UIPipoAppearanceSelect::IsPlacedElsewhere(PerkKey pipo) const {
    const PipoPlacementState* here = _repo->TryGet(pipo);
    return _mannequins->IsPipoAlreadyPlaced(pipo) || (here && here->BlockId != _mannequin);
}

ListViewItem* UIPipoAppearanceSelect::GetPipoCell(int index) {
    ListViewItem& item = _pipoGrid->NewListViewItem();
    auto& cell = *item.GetComponent<UISelectPipoCell>();
    // The grid reuses its items, so the callback is set only the first time. Contents are loaded
    // on every call.
    if (item.InjectOnce(*_container)) {
        cell.Init([this](PerkKey pipo) {
            // _pipo is read at the click, not when the cell was made. A click on the Pipo already
            // chosen does nothing and so keeps his pose.
            if (pipo != _pipo) _asking.Run([this, pipo] { return ChoosePipoAsync(pipo); });
        });
    }
    const PerkKey pipo = _pipos.at(static_cast<std::size_t>(index));
    cell.LoadContents(pipo, IsPlacedElsewhere(pipo), pipo == _pipo);
    return &item;
}

Task<> UIPipoAppearanceSelect::ChoosePipoAsync(PerkKey pipo) {
    if (!co_await IfAlive(*this, CallFromOldPlaceAsync(pipo))) co_return;
    _pipo = pipo;
    // A pose is an index into the list of one Pipo and means nothing for the next.
    // ConfirmSelectPipo fills in 0 when it finds none.
    _pose.reset();
    Apply();
    RefreshPipos();
}

Task<bool> UIPipoAppearanceSelect::CallFromOldPlaceAsync(PerkKey pipo) {
    if (!IsPlacedElsewhere(pipo)) co_return true;
    // Decides both the texts and the way of freeing him: a Pipo known to the records is ejected
    // there, any other is cleared from his mannequin in the repo.
    const bool isFar = _mannequins->IsPipoAlreadyPlaced(pipo);
    const auto popup = _questions->Open(isFar ? Keys::AlreadyPlacedTitle : Keys::AlreadyPlacedHereTitle);
    popup.ShowDescription(isFar ? Keys::AlreadyPlacedDesc : Keys::AlreadyPlacedHereDesc);
    if (isFar) popup.ShowSubDescription(Keys::AlreadyPlacedSubdesc);
    const bool isWanted =
        co_await IfAlive(*this, popup.ShowActionButtonWithClose(TermTextKeys::OK, TermTextKeys::Cancel).WaitAsync());
    if (!isWanted) co_return false;
    // He leaves his old place before ChoosePipoAsync applies him to the new one. His old mannequin
    // stays, without Pipo and pose.
    isFar ? _mannequins->EjectPipo(pipo) : _repo->SetPipoAppearance(_repo->TryGet(pipo)->BlockId, {}, {});
    co_return true;
}

void UIPipoAppearanceSelect::Apply() { _repo->SetPipoAppearance(_mannequin, _pipo, _pose); }

void UIPipoAppearanceSelect::ConfirmSelectPipo() {
    if (!_pipo) return _alert->Pop(Keys::AlertSelectPipo);
    // Only a missing pose is filled in. One that was there at the opening, or was chosen before
    // Back, is kept.
    if (!_pose) ChoosePose(0);
    _pageController->SetStateWithoutTransition(PosePage);
    // One cell more than there are poses. With 5 poses there are 6 cells: 0 to 4 are poses and 5
    // is the random one.
    _poseGrid->SetItemCount(static_cast<int>(_poses->Get(*_pipo).size()) + 1);
    _poseGrid->RefreshAllShownItems();
    _randomPoseGuide->SetActive(_pose == randomPose);
}

ListViewItem* UIPipoAppearanceSelect::GetPoseCell(int index) {
    // Without a Pipo there is no list of poses to read from.
    if (!_pipo) return nullptr;
    ListViewItem& item = _poseGrid->NewListViewItem();
    auto& cell = *item.GetComponent<UISelectPoseCell>();
    if (!std::exchange(item.IsInitialized, true)) {
        cell.Init([this](int pose) { ChoosePose(pose); });
    }
    const auto& poses = _poses->Get(*_pipo);
    // The last one stands for any.
    const bool isRandom = index == std::ssize(poses);
    // The random cell reports randomPose instead of its index, so the stored value does not depend
    // on how many poses the Pipo has.
    const int pose = isRandom ? randomPose : index;
    cell.LoadContents(isRandom ? "Icon_Pose_Random" : poses.at(static_cast<std::size_t>(index)).Icon, pose,
                      _pose == pose);
    return &item;
}

void UIPipoAppearanceSelect::ChoosePose(int pose) {
    _pose = pose;
    Apply();
    _randomPoseGuide->SetActive(pose == randomPose);
    _poseGrid->RefreshAllShownItems();
}

// Only the page changes. The Pipo and pose stay applied.
void UIPipoAppearanceSelect::Back() { _pageController->SetStateWithoutTransition(PipoPage); }

void UIPipoAppearanceSelect::Cancel() {
    // Shares _asking with the choice of a Pipo, so the two questions run in one flow and not side
    // by side.
    _asking.Run([this] { return CancelAsync(); });
}

Task<> UIPipoAppearanceSelect::CancelAsync() {
    // Compared with the repo, not with a flag, so a player who has returned to his first choice is
    // not asked.
    if ((*_repo)[_mannequin] != _before) {
        const bool isWanted =
            co_await IfAlive(*this, _questions->Open(Keys::CancelSelectPoseTitle)
                                        .ShowDescription(Keys::CancelSelectPoseDesc)
                                        .ShowActionButtonWithClose(TermTextKeys::OK, TermTextKeys::Cancel)
                                        .WaitAsync());
        if (!isWanted) co_return;
        // Restored before Exit, so whoever waits on the result finds the old state already in the
        // repo.
        _repo->SetPipoAppearance(_mannequin, _before.PerkKey, _before.Pose);
    }
    Exit(false);
}

void UIPipoAppearanceSelect::Describe(ComponentRecord<UIPipoAppearanceSelect>& record) {
    using Self = UIPipoAppearanceSelect;
    record.Fields<&Self::_pageController, &Self::_confirmPipoController, &Self::_pipoGrid, &Self::_poseGrid,
                  &Self::_randomPoseGuide, &Self::_pipoTitle>();
    record.Injects<&Self::_container, &Self::_alert, &Self::_textRepo, &Self::_questions, &Self::_pipoRecords,
                   &Self::_pipoDetails, &Self::_repo, &Self::_mannequins, &Self::_poses>();
    record.Operations<&Self::ConfirmSelectPipo, &Self::ConfirmSelectPose, &Self::Cancel, &Self::Back>();
}

namespace {
const RegisterComponent<UIPipoAppearanceSelect> registeredUIPipoAppearanceSelect;
}

}
