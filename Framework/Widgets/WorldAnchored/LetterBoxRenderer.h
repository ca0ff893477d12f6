#pragma once

#include <optional>

#include "Engine/Core/Vector.h"
#include "Engine/Objects/RectTransform.h"
#include "Framework/Widgets/Fwd.h"

namespace Nimb::Framework {

// Black bars that keep the picture between the shapes 4:3 and 20:9. There is one for the whole process.
class LetterBoxRenderer : public Component {
public:
    // Happens by itself with the first scene.
    static LetterBoxRenderer& InitializeLetterBox();

    void OnLateUpdate() override;
    static void Describe(ComponentRecord<LetterBoxRenderer>& record);
    // How wide the bars at the sides, and how high those above and below are. In pixels.
    static Vector2 BarSizes(Vector2Int screenSize);

private:
    void AddBars();
    static void ShowBar(RectTransform& bar, Vector2 size);

    Handle<RectTransform> _left;
    Handle<RectTransform> _right;
    Handle<RectTransform> _top;
    Handle<RectTransform> _bottom;
    std::optional<Vector2Int> _lastScreenSize;
};

}
