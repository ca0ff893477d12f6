/*
 * Fills the title and name rows of the credits and registers both row components with the engine.
 */
#include "Features/Settings/Credits/CreditsRows.h"

#include "Engine/Objects/ComponentRecord.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<CreditsSubtitlePresenter> registeredCreditsSubtitlePresenter;
const RegisterComponent<CreditsNamesPresenter> registeredCreditsNamesPresenter;

// Sets the active state both ways, so a row that is filled again shows places it had hidden
// before.
void ShowOrHide(UIText& place, const std::string& text) {
    place.Text = text;
    place.Owner().SetActive(!text.empty());
}

}

void CreditsSubtitlePresenter::Describe(ComponentRecord<CreditsSubtitlePresenter>& record) {
    record.Fields<&CreditsSubtitlePresenter::_subtitleText>();
}

void CreditsNamesPresenter::LoadContents(const std::vector<std::pair<std::string, std::string>>& namesAndParts) {
    // Goes by the places, not by the people: with three places and two people, the third place is
    // emptied and hidden. People beyond the last place are not shown, and _partTexts needs at
    // least as many entries as _nameTexts.
    for (std::size_t i = 0; i < _nameTexts.size(); ++i) {
        const auto& [name, part] = i < namesAndParts.size() ? namesAndParts[i] : std::pair<std::string, std::string>();
        ShowOrHide(*_nameTexts[i], name);
        ShowOrHide(*_partTexts[i], part);
    }
}

void CreditsNamesPresenter::Describe(ComponentRecord<CreditsNamesPresenter>& record) {
    using Self = CreditsNamesPresenter;
    record.Fields<&Self::_nameTexts, &Self::_partTexts>();
}

}
