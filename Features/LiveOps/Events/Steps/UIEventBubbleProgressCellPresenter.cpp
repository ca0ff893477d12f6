/*
 * Shows one step of a progress track as two half bars around a dot, filled from a scale of needed
 * amounts that the steps share. LoadContents keeps the scale, the index and the text format.
 * SetProgressBar, FindPlaceX and ToText read them, so it has to run first. Nothing is filled by
 * loading alone: the caller passes the amount to SetProgressBar afterwards.
 */
#include "Features/LiveOps/Events/Steps/UIEventBubbleProgressCellPresenter.h"

#include "Base/Numbers/NumberText.h"
#include "Data/Tables/Events/EventMissionTables.h"
#include "Data/Texts/TextRepoUtils.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Framework/Looks/States/SimpleFSMController.h"

namespace Nimb::Game {

namespace {

enum class StepPlace { First, Middle, Last };

// A lone step counts as First, since index 0 is tested before the end. Of three steps, 0 is First,
// 1 is Middle and 2 is Last.
StepPlace PlaceOf(int index, const EventStepScale& scale) {
    if (index == 0) return StepPlace::First;
    return index + 1 < scale.Count() ? StepPlace::Middle : StepPlace::Last;
}

}

// Keeps the order of the items, so an index into the scale is also an index into them.
EventStepScale ScaleOf(const std::vector<ForwardOrderEventMissionItem>& items) {
    std::vector<int> needs;
    for (const auto& [info, state] : items) needs.push_back(info->Condition()->NeedValueAsInt());
    return EventStepScale(std::move(needs));
}

void UIEventBubbleProgressCellPresenter::LoadContents(const ForwardOrderEventMissionItem& item,
                                                      const EventStepScale& scale, int index,
                                                      const TextKey& amountFormat) {
    _scale = scale;
    _index = index;
    // Has to be set before ToText is called below, which formats with it.
    _amountFormat = amountFormat;
    LoadStep(item, index);
    _positionFSMController->SetStateWithoutTransition(static_cast<int>(PlaceOf(index, scale)));
    _requiredAmountText->Text = ToText(scale.NeedOf(index));
}

void UIEventBubbleProgressCellPresenter::SetProgressBar(float amount) {
    _leftBar->FillAmount = _scale.FillBefore(_index, amount);
    _rightBar->FillAmount = _scale.FillBehind(_index, amount);
    _centerDot->Owner().SetActive(amount >= static_cast<float>(_scale.NeedOf(_index)));
}

// With needs of 100, 300 and 600, an amount of 525 lies halfway along the left bar of step 2, and
// 150 halfway along the right bar of step 0. Exactly 300 fills nothing behind step 1, so the
// middle of its dot is the place. The same goes for 900 on the last step, which has no way behind
// it.
float UIEventBubbleProgressCellPresenter::FindPlaceX(float amount) const {
    const auto placeOn = [](const RectTransform& bar, float share) {
        // The rectangle is in the bar's own space, so the point has to be transformed before it
        // can be compared with other objects.
        const Rect rect = bar.GetRect();
        return bar.TransformPoint({rect.Min().x + share * rect.Size().x, 0, 0}).x;
    };
    const float before = _scale.FillBefore(_index, amount), behind = _scale.FillBehind(_index, amount);
    if (amount < static_cast<float>(_scale.NeedOf(_index))) return placeOn(_leftBar->Rectangle(), before);
    return behind > 0 ? placeOn(_rightBar->Rectangle(), behind) : placeOn(*_centerDot, 0.5f);
}

std::string UIEventBubbleProgressCellPresenter::ToText(int amount) const {
    return TextRepoUtils::Format(*_textRepo, _amountFormat, ToStringInCommaStyle(amount));
}

void UIEventBubbleProgressCellPresenter::Describe(ComponentRecord<UIEventBubbleProgressCellPresenter>& record) {
    using Self = UIEventBubbleProgressCellPresenter;
    record.Extends<UIEventStepCellPresenter>();
    record.Fields<&Self::_leftBar, &Self::_rightBar, &Self::_centerDot, &Self::_positionFSMController,
                  &Self::_requiredAmountText>();
    record.Injects<&Self::_textRepo>();
}

namespace {
const RegisterComponent<UIEventBubbleProgressCellPresenter> registeredUIEventBubbleProgressCellPresenter;
}

}
