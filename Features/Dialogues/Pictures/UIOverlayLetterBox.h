#pragma once

#include "Engine/Interface/Graphic.h"

namespace Nimb::Game {

using namespace Engine;

// Covers its rectangle but for a window.
class UIOverlayLetterBox : public Graphic {
public:
    // How far the edges of the window lie inside.
    struct Edges {
        int Left = 0, Right = 0, Top = 0, Bottom = 0;

        static void Describe(Record<Edges>& record);
    };
    Edges Size;

    void Populate(VertexList& vertices) override;
    static void Describe(ComponentRecord<UIOverlayLetterBox>& record);
};

}
