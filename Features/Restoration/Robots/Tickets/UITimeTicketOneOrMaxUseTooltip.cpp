/*
 * Moves one tooltip between ticket cells and keeps its largest useful count up to date. The count
 * falls as time passes, so a scheduled call computes it again at the moment it changes. That call
 * plans the next one until one ticket or none is left.
 */
#include "Features/Restoration/Robots/Tickets/UITimeTicketOneOrMaxUseTooltip.h"

#include "Data/Tables/Items/FunctionalItemTable.h"
#include "Data/Texts/Keys/ShopTextKeys.h"
#include "Data/Texts/NimbFormatter.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Objects/ComponentRecord.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UITimeTicketOneOrMaxUseTooltip> registeredUITimeTicketOneOrMaxUseTooltip;
}

bool UITimeTicketOneOrMaxUseTooltip::IsLoadedItem(FunctionalItemKey key) const { return _info && _info->Key == key; }

void UITimeTicketOneOrMaxUseTooltip::LoadContents(Transform& parent, const FunctionalItemInfo& info,
                                                  UtcTime completeTime, int ownedCount) {
    // Only the address is kept, so the info must outlive the tooltip's use of it.
    _info = &info;
    _completeTime = completeTime;
    _ownedCount = ownedCount;
    RectTransform& rectangle = Owner().GetRectTransform();
    // The horizontal position is read before the parent changes and set again after, while the
    // vertical one becomes 0.
    const float position = rectangle.AnchoredPosition().x;
    rectangle.SetParent(&parent);
    rectangle.SetAnchoredPosition({position, 0});
    _oneText->Text = Count(1);
    RefreshMaxCount();
}

std::string UITimeTicketOneOrMaxUseTooltip::Count(int count) const {
    return NimbFormatter::Format((*_textRepo)[TimeTicketTextKeys::FormatOwnedTimeTicketCount], count);
}

void UITimeTicketOneOrMaxUseTooltip::RefreshMaxCount() {
    const Seconds left = (_completeTime - _scheduler->Now()).FloorToSeconds();
    // Rounds down, so the tickets never exceed the time left. With 1000 seconds left, 300 seconds
    // each and 10 owned, it gives 3; with 2 owned, it gives 2. The ticket length must not be zero.
    _maxCount = std::min(left.GetValue() / _info->GetDecreaseSeconds().GetValue(), _ownedCount);
    _maxRoot->SetActive(_maxCount > 1);
    _maxText->Text = Count(_maxCount);
    _refresh.Cancel();
    // At one or below the max button is hidden, so no further update is planned.
    if (_maxCount > 1) _refresh.Set(*_scheduler, GetMaxCountNextUpdateTime(), [this] { RefreshMaxCount(); });
}

UtcTime UITimeTicketOneOrMaxUseTooltip::GetMaxCountNextUpdateTime() const {
    // The extra millisecond is needed: at exactly 900 seconds left, three tickets of 300 still
    // fit. One millisecond later the time rounds down to 899 and the count becomes 2.
    return _completeTime - Milliseconds(_info->GetDecreaseSeconds() * _maxCount) + Milliseconds(1);
}

void UITimeTicketOneOrMaxUseTooltip::Describe(ComponentRecord<UITimeTicketOneOrMaxUseTooltip>& record) {
    using Self = UITimeTicketOneOrMaxUseTooltip;
    record.Fields<&Self::_oneText, &Self::_maxText, &Self::_maxRoot>();
    record.Operations<&Self::HandleOnClickOne, &Self::HandleOnClickMax>();
    record.Injects<&Self::_textRepo, &Self::_scheduler>();
}

}
