#pragma once

#include "Engine/Core/Color.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Rendering/Material.h"

namespace Nimb::Game {

// A colour that covers a picture of the interface as much as its alpha says. The picture gets a material of its own.
class PictureFill {
public:
    void Set(RawImage& image, const Color& color) {
        if (!_own) _own = image.Material ? MakeOwned<Material>(*image.Material) : MakeOwned<Material>("Nimb/Picture");
        image.Material = *_own;
        _own->SetColor("_FillColor", color);
    }

private:
    Owned<Material> _own;
};

}
