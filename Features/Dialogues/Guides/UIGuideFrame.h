#pragma once

#include "Engine/Interface/Graphic.h"

namespace Nimb::Game {

using namespace Engine;

// Fills what lies around its rectangle: a ring, or all of the screen but for a window.
class UIGuideFrame : public Graphic {
public:
    void Populate(VertexList& vertices) override;
    static void Describe(ComponentRecord<UIGuideFrame>& record);

private:
    float _cornerRadius = 0;
    // How far out it goes.
    float _width = 0;
};

}
