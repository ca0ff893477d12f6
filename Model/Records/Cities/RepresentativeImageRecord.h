#pragma once

#include <string>

#include "Base/Records/CompositeKeys.h"
#include "Engine/Core/Dictionary.h"
#include "Engine/Rendering/Texture.h"
#include "Model/Records/Fwd.h"

namespace Nimb::Model {

// Pictures that the player took of the own city for others to see.
class RepresentativeImageRecord {
public:
    RepresentativeImageRecord() = default;
    explicit RepresentativeImageRecord(const Protocol::ProtoGetRepresentativeImageUrlRes& response);

    // Empty for a slot without a picture.
    std::string operator[](RepresentativeImageSlotType slot) const;
    // Null until the picture was downloaded or taken.
    Texture2D* TryGetImage(RepresentativeImageSlotType slot) const;
    void UpdateImageCache(RepresentativeImageSlotType slot, std::string url, Owned<Texture2D> texture);

private:
    Dictionary<RepresentativeImageSlotType, std::string> _userImageUrl;
    Dictionary<RepresentativeImageSlotType, Owned<Texture2D>> _userImageCache;
};

}
