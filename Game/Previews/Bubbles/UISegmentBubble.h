#pragma once

#include <functional>

#include "Engine/Objects/Component.h"
#include "Game/Previews/Fwd.h"

namespace Nimb::Game {

// Tells over which building it was tapped.
class UISegmentBubble : public Component {
public:
    using Segment = std::shared_ptr<SegmentRecord>;

    // Set before the bubble is shown.
    std::function<void(const Segment& segment)> OnClick;

    void Initialize(Segment segmentRecord) { _segmentRecord = std::move(segmentRecord); }

    void OnAwake() override;
    static void Describe(ComponentRecord<UISegmentBubble>& record);

private:
    Handle<Button> _button;
    Segment _segmentRecord;
};

}
