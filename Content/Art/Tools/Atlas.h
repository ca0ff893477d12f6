#pragma once

#include <string>
#include <vector>

#include "Content/Art/Tools/ArtFolder.h"
#include "Content/Art/Tools/Painting.h"

namespace Nimb::Content {

// Many pictures of one size in one texture. Each has its edge repeated around it, so that its neighbours don't shine
// through from afar.
class Atlas {
public:
    static constexpr int Rim = 8;

    // The pictures take this many pixels, without their rims.
    Atlas(std::string address, int columns, int pixels)
        : _address(std::move(address)), _columns(columns), _pixels(pixels) {}

    // Returns how settings refer to the picture.
    std::string Add(const Image& picture);
    std::string Add(const Painting& painting) { return Add(painting.Picture()); }
    int Count() const { return static_cast<int>(_pictures.size()); }
    // Where a picture lies in the texture, once all are there: its lower left corner and size.
    std::string DescribeRect(int index) const;
    // The texture, and the catalog at the atlas's address.
    void Write(ArtFolder& art) const;

private:
    int Cell() const { return _pixels + 2 * Rim; }
    Vector2Int Size() const;

    std::string _address;
    int _columns;
    int _pixels;
    std::vector<Image> _pictures;
};

}
