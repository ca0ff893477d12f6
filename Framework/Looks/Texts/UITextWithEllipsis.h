#pragma once

#include <optional>

#include "Engine/Interface/UIText.h"
#include "Framework/Looks/Fwd.h"

namespace Nimb::Framework {

// Ends a text that is too long for its place with three dots. The text itself stays whole.
class UITextWithEllipsis : public UIText {
protected:
    std::string ShownText() override;

private:
    struct Shortened {
        std::string Whole;
        TextStyle Style;
        Rect Place;
        std::string Short;
    };

    std::string GetShortString(const std::string& text) const;
    // How much of the last line fits beside the dots, in UTF-16 units.
    std::size_t CountFitting(const std::string& line, float ellipsisWidth) const;

    // A text is laid out far more often than it changes.
    std::optional<Shortened> _last;
};

}
