/*
 * Fills one cell of the Pipo book and keeps its reward state up to date. LoadContents sets what
 * belongs to the set itself, such as picture, name and label, and then calls UpdateRewardStatus.
 * That part runs again alone whenever the servant raises OnUpdateCellStatus. Both work on
 * _currentInfo, so a set must be loaded before the event comes.
 */
#include "Features/Collections/Pipos/UIPipoCollectionBookCellPresenter.h"

#include <fmt/format.h>

#include "Base/Time/ClockUtils.h"
#include "Data/Tables/Collections/PipoCollectionTable.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/Collections/Pipos/PipoCollectionBookPanelServant.h"
#include "Features/Collections/Pipos/PipoCollectionBookService.h"
#include "Framework/Looks/Images/UIElementImageAsync.h"
#include "Framework/Looks/States/SimpleFSMController.h"

namespace Nimb::Game {

using Framework::Placeholder;

void UIPipoCollectionBookCellPresenter::OnStart() {
    _status = _pipoCollectionBookPanelServant->OnUpdateCellStatus.Subscribe([this] { UpdateRewardStatus(); });
}

void UIPipoCollectionBookCellPresenter::LoadContents(const PipoCollectionInfo& info, std::function<void()> onClick) {
    // Only the address is kept, so the info must outlive its use by this cell.
    _currentInfo = &info;
    _onClick = std::move(onClick);
    const SeasonInfo* season = info.TryGetSeasonInfo(*_seasonTable);
    // The bool serves as the state number: 0 for a basic set, 1 for one with a season.
    _seasonalFSMController->SetStateWithoutTransition(season != nullptr);
    (season ? _seasonalBackgroundImage : _basicBackgroundImage)
        ->SetCataloguedSpriteAsync(info.ThumbnailImageAsset, Placeholder::Shown);
    // It would cover the name.
    _titleImage->Owner().SetActive(season != nullptr);
    if (season) _titleImage->SetCataloguedSpriteAsync(season->TitleImageAssetInfo.Get(), Placeholder::Shown);
    // A season shows its title as an image, so the text is emptied. This also clears the name left
    // by an earlier set.
    _titleText->Text = season ? "" : (*_textRepo)[info.Name];
    // The label depends on the time alone. The new dot also goes away once the player has seen the
    // set.
    _labelGO->SetActive(info.CheckUpdateLabel(ClockUtils::Now(*_clock)));
    UpdateRewardStatus();
}

void UIPipoCollectionBookCellPresenter::UpdateRewardStatus() {
    const PipoCollectionKey key = _currentInfo->Key;
    const bool isGreen = _pipoCollectionBookService->CheckGreenDot(key);
    _greenDotGO->SetActive(isGreen);
    // A reward comes first, so the new dot is shown only without a green one.
    _newDotGO->SetActive(!isGreen && _pipoCollectionBookService->CheckNewDot(key));
    // With three collected this reads 3/5. The five must match pipoCount in the service, which
    // cannot be reached from here.
    _progressText->Text = fmt::format("{}/5", _pipoCollectionBookService->GetCollectedPipoCount(key));
    _progressFSMController->SetStateWithoutTransition(static_cast<int>(GetProgress()));
}

// The order matters, as a received reward wins over any count. After the first two checks fewer
// than five are collected, so Begun stands for 1 to 4. The value is used as the state number of
// _progressFSMController, so the enum and the states must keep the same order.
UIPipoCollectionBookCellPresenter::Progress UIPipoCollectionBookCellPresenter::GetProgress() const {
    const PipoCollectionKey key = _currentInfo->Key;
    if (_pipoCollectionBookService->HasReceivedCompleteReward(key)) return Progress::Received;
    if (_pipoCollectionBookService->CanReceiveCompleteReward(key)) return Progress::CanReceive;
    return _pipoCollectionBookService->GetCollectedPipoCount(key) == 0 ? Progress::Nothing : Progress::Begun;
}

void UIPipoCollectionBookCellPresenter::Describe(ComponentRecord<UIPipoCollectionBookCellPresenter>& record) {
    using Self = UIPipoCollectionBookCellPresenter;
    record.Fields<&Self::_seasonalFSMController, &Self::_seasonalBackgroundImage, &Self::_basicBackgroundImage,
                  &Self::_titleImage, &Self::_titleText, &Self::_progressText, &Self::_progressFSMController,
                  &Self::_labelGO, &Self::_newDotGO, &Self::_greenDotGO>();
    record.Operations<&Self::HandleOnClick>();
    record.Injects<&Self::_textRepo, &Self::_pipoCollectionBookService, &Self::_seasonTable, &Self::_clock,
                   &Self::_pipoCollectionBookPanelServant>();
}

namespace {
const RegisterComponent<UIPipoCollectionBookCellPresenter> registeredUIPipoCollectionBookCellPresenter;
}

}
