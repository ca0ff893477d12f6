/*
 * Shows what is limited in time about a machine: the badge and title of its season, and a
 * countdown. Both components ask IfNow whether a term holds at this moment. The season sets a call
 * for the end of its term that switches the look back, while the countdown leaves the rest to its
 * timer.
 */
#include "Features/Gacha/Blocks/Shop/MachineWidgets.h"

#include "Base/Time/ClockUtils.h"
#include "Data/Tables/Gacha/SpecialBlockGachaMachineTable.h"
#include "Data/Tables/Seasons/SeasonTables.h"
#include "Data/Texts/Keys/TimerTextKeys.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Framework/Looks/Images/UIElementImageAsync.h"
#include "Framework/Looks/Selection/ActiveSwitches.h"
#include "Framework/Widgets/Timers/UIElementTimer.h"

namespace Nimb::Game {

using Toggle = Framework::UIElementToggleGroupActive::TargetType;

namespace {

// A term without a period and one that does not contain the present both give nothing.
std::optional<UtcFromTo> IfNow(const AvailableDateTerm& term, const IClock& clock) {
    const auto period = term.TryGetFromTo();
    return period && period->Contains(ClockUtils::Now(clock)) ? period : std::nullopt;
}

}

const SeasonInfo* UISpecialBlockGachaMachineSeasonPresenter::FindSeason(
    const SpecialBlockGachaMachineInfo& machine) const {
    const bool isSeason = machine.SeasonKey && IfNow(machine.SeasonBadgeAvailableTerm, *_clock);
    // A key that the table does not know gives null too, and the machine then looks like one
    // without a season.
    return isSeason ? _seasons->TryGetValue(*machine.SeasonKey) : nullptr;
}

void UISpecialBlockGachaMachineSeasonPresenter::LoadContents(const SpecialBlockGachaMachineInfo& machine) {
    // Otherwise the end of the machine shown before could switch off the season of this one.
    _end.Cancel();
    const SeasonInfo* season = FindSeason(machine);
    _toggle->SetOn(season ? Toggle::A : Toggle::B);
    if (!season) return;
    _badgeImage->SetCataloguedSpriteAsync(season->BadgeIcon, Framework::Placeholder::Shown);
    _titleImage->SetCataloguedSpriteAsync(season->TitleImageAssetInfo.Get(), Framework::Placeholder::Shown);
    _end.Set(*_scheduler, machine.SeasonBadgeAvailableTerm.FromTo->To(), [this] { _toggle->SetOn(Toggle::B); });
}

// Reads the toggle, not the clock, so it turns false when the scheduled call has run.
bool UISpecialBlockGachaMachineSeasonPresenter::IsSeasonActivated() const { return _toggle->IsOn(Toggle::A); }

void UISpecialBlockGachaMachineSeasonPresenter::Describe(
    ComponentRecord<UISpecialBlockGachaMachineSeasonPresenter>& record) {
    using Self = UISpecialBlockGachaMachineSeasonPresenter;
    record.Fields<&Self::_toggle, &Self::_titleImage, &Self::_badgeImage>();
    record.Injects<&Self::_seasons, &Self::_clock, &Self::_scheduler>();
}

void UISpecialBlockGachaMachineTimeLimit::LoadContents(const SpecialBlockGachaMachineInfo& machine) {
    auto period = IfNow(machine.DiscountAvailableTerm, *_clock);
    // The discount goes first even if the season ends sooner: with 5 days of discount and 2 of
    // season, the timer counts 5.
    if (!period) period = IfNow(machine.SeasonBadgeAvailableTerm, *_clock);
    Owner().SetActive(period.has_value());
    if (period) _timer->SetTimer(period->To(), {.Text = (*_textRepo)[TimerTextKeys::RemainTimeFormat]});
}

void UISpecialBlockGachaMachineTimeLimit::Describe(ComponentRecord<UISpecialBlockGachaMachineTimeLimit>& record) {
    using Self = UISpecialBlockGachaMachineTimeLimit;
    record.Fields<&Self::_timer>();
    record.Injects<&Self::_textRepo, &Self::_clock>();
}

namespace {
const RegisterComponent<UISpecialBlockGachaMachineSeasonPresenter> registeredUISpecialBlockGachaMachineSeasonPresenter;
const RegisterComponent<UISpecialBlockGachaMachineTimeLimit> registeredUISpecialBlockGachaMachineTimeLimit;
}

}
