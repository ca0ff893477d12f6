/*
 * Keeps the address of each slot's picture apart from the loaded texture. The server's response
 * fills only the addresses, and a texture joins them once UpdateImageCache is called.
 */
#include "Model/Records/Cities/RepresentativeImageRecord.h"

#include "Base/Collections/Dictionaries.h"
#include "Protocol/Entities/RepresentativeImage.pb.h"
#include "Protocol/Services/CommunityService.pb.h"
#include "Protocol/Services/UserService.pb.h"

namespace Nimb::Model {

RepresentativeImageRecord::RepresentativeImageRecord(const Protocol::ProtoGetRepresentativeImageUrlRes& response) {
    for (const auto& image : response.representativeimageurls()) {
        // A slot that is listed twice keeps its first address and does not throw.
        _userImageUrl.TryAdd(static_cast<RepresentativeImageSlotType>(image.slotid()), image.url());
    }
}

std::string RepresentativeImageRecord::operator[](RepresentativeImageSlotType slot) const {
    return GetOrDefault(_userImageUrl, slot);
}

std::shared_ptr<Texture2D> RepresentativeImageRecord::TryGetImage(RepresentativeImageSlotType slot) const {
    return GetOrDefault(_userImageCache, slot);
}

// Replaces address and texture together, so that a slot does not show an old picture under a new
// address.
void RepresentativeImageRecord::UpdateImageCache(RepresentativeImageSlotType slot, std::string url,
                                                 std::shared_ptr<Texture2D> texture) {
    _userImageUrl.Set(slot, std::move(url));
    _userImageCache.Set(slot, std::move(texture));
}

}
