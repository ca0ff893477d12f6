/*
 * Decides once, on awake, whether a text may shrink to its place, by looking for the current
 * language in a list.
 */
#include "Framework/Looks/Texts/TextStyleComponent.h"

#include <algorithm>

#include "Data/Texts/Localization.h"
#include "Engine/Interface/UIText.h"

namespace Nimb::Framework {

void TextStyleComponent::OnAwake() {
    const std::vector<NimbLanguage>& targets = _bestFitInfo.TargetLanguage;
    const bool isTarget = std::ranges::find(targets, LanguageProvider::Get()) != targets.end();
    // With true and a list of Ko, Korean gets best fit and French doesn't; with false it is the
    // other way round.
    GetComponent<UIText>()->Style.BestFit = isTarget == _bestFitInfo.BestFitValue;
}

void TextStyleComponent::BestFitInfo::Describe(Record<BestFitInfo>& record) {
    using Self = BestFitInfo;
    record.Fields<&Self::BestFitValue, &Self::TargetLanguage>();
}
void TextStyleComponent::Describe(ComponentRecord<TextStyleComponent>& record) {
    // OnAwake uses the UIText without a check and relies on this.
    record.Requires<UIText>();
    record.Fields<&TextStyleComponent::_bestFitInfo>();
}

namespace {
const RegisterComponent<TextStyleComponent> registeredTextStyleComponent;
}

}
