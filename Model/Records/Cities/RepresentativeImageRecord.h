#pragma once

#include <memory>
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
    // Null until the picture was downloaded or taken. Whoever shows it keeps it, also when there is a new one.
    std::shared_ptr<Texture2D> TryGetImage(RepresentativeImageSlotType slot) const;
    void UpdateImageCache(RepresentativeImageSlotType slot, std::string url, std::shared_ptr<Texture2D> texture);

private:
    Dictionary<RepresentativeImageSlotType, std::string> _userImageUrl;
    Dictionary<RepresentativeImageSlotType, std::shared_ptr<Texture2D>> _userImageCache;
};

}
