#pragma once

#include <optional>

#include "Engine/Interface/UIText.h"
#include "Framework/Widgets/Fwd.h"

namespace Nimb::Framework {

// Moves a text while it is typed, so that its newest lines stay in a window of a few, in whose middle it stands.
class TextTyperOverflowPositioner : public Component {
public:
    void UpdateAnchorPosition();

    void OnEnable() override { UpdateAnchorPosition(); }
    void OnUpdate() override { UpdateAnchorPosition(); }
    static void Describe(ComponentRecord<TextTyperOverflowPositioner>& record);

private:
    int VisibleLineCount() const;

    Handle<UIText> _text;
    int _overflowThresholdLineCount = 2;
    // Half the height of a line, since each that is hidden makes room at both ends.
    int _lineOffsetY = 0;
    std::optional<int> _lastLineCount;
    std::optional<int> _lastVisibleLineCount;
};

}
