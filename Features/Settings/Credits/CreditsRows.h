#pragma once

#include <string>
#include <utility>
#include <vector>

#include "Engine/Interface/UIText.h"
#include "Features/Settings/Fwd.h"

// The rows that roll over the screen.
namespace Nimb::Game {

class CreditsSubtitlePresenter : public Component {
public:
    void LoadContents(const std::string& text) { _subtitleText->Text = text; }
    static void Describe(ComponentRecord<CreditsSubtitlePresenter>& record);

private:
    Handle<UIText> _subtitleText;
};

// Hides the places that nobody fills.
class CreditsNamesPresenter : public Component {
public:
    // What each has done may be empty.
    void LoadContents(const std::vector<std::pair<std::string, std::string>>& namesAndParts);
    static void Describe(ComponentRecord<CreditsNamesPresenter>& record);

private:
    // One of both for each column.
    std::vector<Handle<UIText>> _nameTexts, _partTexts;
};

}
