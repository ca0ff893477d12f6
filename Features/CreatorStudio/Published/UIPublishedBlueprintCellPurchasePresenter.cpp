/*
 * Shows how often a blueprint was sold, with its gauge towards the next grade, and can count up by
 * the sales of a reward. SetPurchaseCount first shows the number without these sales, and
 * PlayIncreaseAnimation then adds them.
 */
#include "Features/CreatorStudio/Published/UIPublishedBlueprintCellPurchasePresenter.h"

#include <algorithm>

#include "Base/Interface/Texts.h"
#include "Data/Tables/Blueprints/BlueprintGradeTable.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/FrameTime.h"
#include "Engine/Tasks/IfAlive.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIPublishedBlueprintCellPurchasePresenter> registeredUIPublishedBlueprintCellPurchasePresenter;
constexpr float countingTime = 0.5f;
}

void UIPublishedBlueprintCellPurchasePresenter::SetPurchaseCount(int purchasedCount, int increasedCount) {
    // Tells a count still running that its numbers are out of date.
    ++_version;
    _purchasedCount = purchasedCount;
    _increasedCount = increasedCount;
    Show(std::max(purchasedCount - increasedCount, 0));
}

void UIPublishedBlueprintCellPurchasePresenter::Show(int count) const {
    const int grade = _blueprintGradeTable->CalculateGrade(count);
    const int next = _blueprintGradeTable->CalculateNextGradeRequirement(count);
    const int reached = (*_blueprintGradeTable)[grade].RequiredSellingCount;
    // At the top grade the next requirement equals the one reached. Returning early then also
    // avoids a division by zero in the gauge, which for 30 sales between 20 and 50 shows 10 / 30.
    const bool isHighest = next == reached;
    _purchasedFSMController->SetStateWithoutTransition(isHighest);
    SetText(_purchasedCountText, ToStringInCommaStyle(count));
    if (isHighest) return;
    SetText(_purchasedNextGradeText, ToStringInCommaStyle(next));
    _sellingGauge->FillAmount = static_cast<float>(count - reached) / static_cast<float>(next - reached);
}

// From 105 to 120, after 0.25 of 0.5 seconds, it shows 105 + 7 = 112, as the fraction is cut off.
Task<> UIPublishedBlueprintCellPurchasePresenter::PlayIncreaseAnimation() {
    const int version = _version;
    const int start = std::max(_purchasedCount - _increasedCount, 0);
    const auto more = static_cast<float>(_purchasedCount - start);
    co_await IfAlive(*this, Delay(0.1f));
    for (float time = 0; time < countingTime && version == _version; time += Time::Delta()) {
        Show(start + static_cast<int>(more * time / countingTime));
        co_await IfAlive(*this, NextFrame());
    }
    // The loop stops short of the full time, so the final number is set here. The increase becomes
    // 0, and playing again adds nothing.
    if (version == _version) SetPurchaseCount(_purchasedCount, 0);
}

void UIPublishedBlueprintCellPurchasePresenter::Describe(
    ComponentRecord<UIPublishedBlueprintCellPurchasePresenter>& record) {
    using Self = UIPublishedBlueprintCellPurchasePresenter;
    record.Fields<&Self::_purchasedFSMController, &Self::_purchasedCountText, &Self::_purchasedNextGradeText,
                  &Self::_sellingGauge>();
    record.Injects<&Self::_blueprintGradeTable>();
}

}
