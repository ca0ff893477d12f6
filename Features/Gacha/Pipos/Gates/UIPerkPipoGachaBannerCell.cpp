/*
 * Fills one banner of the gate list with the gate's number, pictures, title and remaining time.
 * LoadContents may run again on the same cell for another gate, so it sets the key and the
 * selection mark each time and restarts the timer. The texts for a regular and an expired gate go
 * through the timer's own label.
 */
#include "Features/Gacha/Pipos/Gates/UIPerkPipoGachaBannerCell.h"

#include "Base/Interface/Texts.h"
#include "Data/Tables/Gacha/PipoGachaGateTable.h"
#include "Data/Tables/Seasons/SeasonTables.h"
#include "Data/Texts/Keys/PipoTextKeys.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Framework/Looks/Images/UIElementImageAsync.h"
#include "Framework/Widgets/Timers/UIElementTimer.h"

namespace Nimb::Game {

void UIPerkPipoGachaBannerCell::LoadContents(const PipoGachaGateInfo& gate, const SeasonInfo* season, int gateIndex,
                                             Choice choice) {
    _gate = gate.Key;
    _selected->SetActive(choice == Choice::Selected);
    // Indices start at 0 and the shown numbers at 1, so index 2 reads 3.
    _gateNumberText->Text = std::to_string(gateIndex + 1);
    _backgroundImage->SetCataloguedSpriteAsync(gate.GateBannerBackgroundAsset, Framework::Placeholder::Shown);
    // Cells without season pictures are allowed. Only the title picture is tested, so a cell that
    // has it must have the badge as well.
    if (season && _seasonTitleImage) {
        _seasonTitleImage->SetCataloguedSpriteAsync(season->TitleImageAssetInfo.Get(), Framework::Placeholder::Shown);
        _seasonBadgeImage->SetCataloguedSpriteAsync(season->BadgeIcon, Framework::Placeholder::Shown);
    }
    if (gate.NormalTitle) TrySetText(_gateTitleText, (*_textRepo)[*gate.NormalTitle]);
    ShowTerm(gate);
}

void UIPerkPipoGachaBannerCell::ShowTerm(const PipoGachaGateInfo& gate) {
    const auto& term = gate.AvailableTerm.FromTo;
    // Ends the countdown of an earlier gate first, because a gate without a term starts no new one
    // to replace it.
    _timer->Stop();
    if (!term) return _timer->ForceSetText((*_textRepo)[PipoGachaTextKeys::Regular]);
    // The callback runs when the term ends, by which time the cell may be gone, so it holds a
    // handle and tests it.
    _timer->SetTimer(term->To(), {}, [self = Handle(this)] {
        if (self) self->_timer->ForceSetText((*self->_textRepo)[PipoGachaTextKeys::Expired]);
    });
}

void UIPerkPipoGachaBannerCell::Describe(ComponentRecord<UIPerkPipoGachaBannerCell>& record) {
    using Self = UIPerkPipoGachaBannerCell;
    record.Fields<&Self::_backgroundImage, &Self::_seasonTitleImage, &Self::_seasonBadgeImage, &Self::_timer,
                  &Self::_selected, &Self::_gateTitleText, &Self::_gateNumberText>();
    record.Injects<&Self::_textRepo>();
    record.Operations<&Self::OnClickBanner>();
}

namespace {
const RegisterComponent<UIPerkPipoGachaBannerCell> registeredUIPerkPipoGachaBannerCell;
}

}
