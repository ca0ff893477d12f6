/*
 * Lists the player's mannequins and leads him to the one he clicks. The presenter takes the
 * locations once at the start, and each cell shows a name at once and its place when the lookup
 * ends. A click goes through _visiting to VisitAsync, which either focuses a block of the current
 * edit or saves and visits another segment. In both cases the popup is closed before the move
 * begins.
 */
#include "Features/BuildMode/PipoPlacement/Screens/UIPipoMannequinManagementPresenter.h"

#include "Base/Interface/Texts.h"
#include "Data/Tables/Pipos/PerkPipoTables.h"
#include "Data/Texts/Keys/CommonTextKeys.h"
#include "Data/Texts/Keys/PipoTextKeys.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/BuildMode/Editing/Session/BuildModeQuestions.h"
#include "Features/BuildMode/PipoPlacement/Camera/BlockFocusService.h"
#include "Features/BuildMode/PipoPlacement/Mannequins/PipoMannequinRecordSetProxy.h"
#include "Features/BuildMode/PipoPlacement/Saving/PipoPlacementSaver.h"
#include "Features/BuildMode/PipoPlacement/Session/ExitAndVisitSegmentService.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Screens/Popups/PopupExits.h"
#include "Framework/System/IAlert.h"
#include "Game/Flows/Pipos/UIPipoCellPresenter.h"
#include "Game/Previews/Blocks/UIBlockItemCell.h"
#include "Network/World/AttractionNameRepo.h"

namespace Nimb::Game {

namespace {

// States of the cell's controller. They are told apart by what the location holds, as LoadContents
// shows.
enum LocationState { PipoThere, NobodyThere, InBag };

}

using Keys = PipoPlacementModeTextKeys;

void UIPipoMannequinManagementCell::LoadContents(const PipoMannequinLocation& location, const std::string& name,
                                                 Task<std::string> place) {
    _location = location;
    SetText(_nameText, name);
    // The cell may have shown another mannequin before, so its old place is cleared until the new
    // one arrives.
    SetText(_placeText, "");
    // Both cells are switched each time, since a reused item may change from a Pipo to a bare
    // block or back.
    _pipoCell->Owner().SetActive(location.PerkKey.has_value());
    _blockCell->Owner().SetActive(!location.PerkKey);
    if (location.PerkKey) {
        _pipoCell->LoadContents(*location.PerkKey);
    } else {
        _blockCell->LoadContents(location.BlockKey, {.HidePrice = true, .Amount = 1});
    }
    // The Pipo is tested first. A location with a Pipo is PipoThere whatever its segment, one with
    // only a segment is NobodyThere, and one with neither is InBag.
    _fsmController->SetStateWithoutTransition(location.PerkKey       ? PipoThere
                                              : location.SegmentGuid ? NobodyThere
                                                                     : InBag);
    // Not waited for, so the grid gets its cell without delay.
    ShowPlaceAsync(std::move(place));
}

Task<> UIPipoMannequinManagementCell::ShowPlaceAsync(Task<std::string> place) {
    // If the cell is loaded twice, the first call holds 1 and the second 2. Should the first text
    // arrive late, 1 no longer equals _version and the text is dropped.
    const int version = ++_version;
    const std::string text = co_await IfAlive(*this, place);
    if (version == _version) SetText(_placeText, text);
}

void UIPipoMannequinManagementCell::Describe(ComponentRecord<UIPipoMannequinManagementCell>& record) {
    using Self = UIPipoMannequinManagementCell;
    record.Fields<&Self::_nameText, &Self::_placeText, &Self::_pipoCell, &Self::_blockCell, &Self::_fsmController>();
    record.Operations<&Self::HandleOnClick>();
}

void UIPipoMannequinManagementPresenter::OnStart() {
    // The count of the grid and the lookup in GetCell both rest on this one list, so they agree
    // for as long as the popup is open.
    _locations = _mannequins->IterateAllMannequins();
    _grid->Initialize(static_cast<int>(_locations.size()),
                      [this](GridView&, int index, int, int) { return GetCell(index); });
}

ListViewItem* UIPipoMannequinManagementPresenter::GetCell(int index) {
    ListViewItem& item = _grid->NewListViewItem();
    auto& cell = *item.GetComponent<UIPipoMannequinManagementCell>();
    if (item.InjectOnce(*_container)) {
        cell.Init([this](const PipoMannequinLocation& location) {
            // The location is copied into the flow, as the cell can be loaded with another one
            // while the visit is still running.
            _visiting.Run([this, location] { return VisitAsync(location); });
        });
    }
    const PipoMannequinLocation& location = _locations.at(static_cast<std::size_t>(index));
    cell.LoadContents(location, NameOf(location), PlaceOfAsync(location));
    return &item;
}

std::string UIPipoMannequinManagementPresenter::NameOf(const PipoMannequinLocation& location) const {
    return (*_textRepo)[location.PerkKey ? (*_pipoDetails)[*location.PerkKey].Name : TextKey(Keys::MannequinName)];
}

// Takes the location by value, because a coroutine may go on after the caller's object has changed
// or gone. A mannequin without a segment needs no lookup.
Task<std::string> UIPipoMannequinManagementPresenter::PlaceOfAsync(PipoMannequinLocation location) {
    if (!location.SegmentGuid) co_return (*_textRepo)[Keys::MannequinNotPlaced];
    const auto name = co_await IfAlive(*this, _attractionNameRepo->GetAsync(*location.SegmentGuid));
    // When no name is found the place stays empty.
    co_return name.value_or("");
}

Task<> UIPipoMannequinManagementPresenter::VisitAsync(PipoMannequinLocation location) {
    // A mannequin in the bag has nowhere to go, so the popup stays open behind the alert.
    if (!location.SegmentGuid) co_return _alert->Pop(Keys::MannequinNotPlacedDesc);
    // These outlive the popup.
    BlockFocusService& focus = *_blockFocusService;
    IExitAndVisitSegmentService& visits = *_exitAndVisitSegmentService;
    // A block id means that the mannequin is in the current edit, so nothing has to be saved to
    // reach it. Otherwise the edit is left, and a refusal in SaveAsync ends the visit here.
    if (!location.BlockId && !co_await IfAlive(*this, SaveAsync())) co_return;
    // The popup may be gone after this wait. From here on only the copied location and the two
    // references are used, and no member.
    co_await _exit->ExitAsync();
    constexpr float focusDuration = 0.4f;
    co_await (location.BlockId ? focus.Focus(*location.BlockId, focusDuration)
                               : visits.VisitAsync(*location.SegmentGuid));
}

// With changes the player is asked, and saving follows only if he agrees. Without changes there is
// no question, but SaveEjectedAsync still runs, and the result is true.
Task<bool> UIPipoMannequinManagementPresenter::SaveAsync() {
    if (_saver->IsChanged()) {
        const bool isWanted =
            co_await IfAlive(*this, _questions->Open(Keys::VisitSegmentTitle)
                                        .ShowDescription(Keys::VisitSegmentDesc)
                                        .ShowActionButtonWithClose(Keys::VisitSegmentOK, TermTextKeys::Cancel)
                                        .WaitAsync());
        if (!isWanted) co_return false;
        co_await IfAlive(*this, _saver->SaveAsync());
    } else {
        co_await IfAlive(*this, _saver->SaveEjectedAsync());
    }
    co_return true;
}

void UIPipoMannequinManagementPresenter::Describe(ComponentRecord<UIPipoMannequinManagementPresenter>& record) {
    using Self = UIPipoMannequinManagementPresenter;
    record.Fields<&Self::_grid>();
    record.Injects<&Self::_container, &Self::_textRepo, &Self::_pipoDetails, &Self::_attractionNameRepo,
                   &Self::_questions, &Self::_blockFocusService, &Self::_exitAndVisitSegmentService, &Self::_saver,
                   &Self::_mannequins, &Self::_exit, &Self::_alert>();
}

namespace {
const RegisterComponent<UIPipoMannequinManagementCell> registeredUIPipoMannequinManagementCell;
const RegisterComponent<UIPipoMannequinManagementPresenter> registeredUIPipoMannequinManagementPresenter;
}

}
