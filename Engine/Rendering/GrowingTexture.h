#pragma once

#include <vector>

#include "Engine/Rendering/Texture.h"

namespace Nimb::Engine {

// A texture that is filled bit by bit. Only the rows that have changed go to the graphics card.
class GrowingTexture final : public Texture {
public:
    GrowingTexture(int width, int height, Color32 color);

    // The part has to fit in there.
    void Write(const Image& part, int x, int y);

    const Image& Pixels() const { return _pixels; }
    int Version() const { return _version; }
    // From the first one that is younger than that version up to the last.
    struct Rows {
        int Begin, End;
    };
    Rows ChangedSince(int version) const;

private:
    Image _pixels;
    std::vector<int> _versionOfRows;
    int _version = 1;
};

}
