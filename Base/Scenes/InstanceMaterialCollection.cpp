/*
 * Keeps one counted copy for each source material, found by its source when a user comes and by
 * the copy itself when one goes.
 */
#include "Base/Scenes/InstanceMaterialCollection.h"

#include <algorithm>

namespace Nimb::Base {

Material& InstanceMaterialCollection::IncreaseRefCount(const Material& source) {
    auto copy = std::ranges::find_if(_copies, [&](const Copy& other) { return other.Source.Get() == &source; });
    // The insertion may move the list, so the iterator is taken anew from it.
    if (copy == _copies.end()) copy = _copies.insert(copy, {&source, MakeOwned<Material>(source)});
    ++copy->Users;
    return *copy->Instance;
}

Material* InstanceMaterialCollection::DecreaseRefCountWithInstanceMaterial(const Material* instance) {
    const auto copy =
        std::ranges::find_if(_copies, [&](const Copy& other) { return other.Instance.get() == instance; });
    if (copy == _copies.end()) return nullptr;
    // Renderers hand out their materials to be changed.
    auto* source = const_cast<Material*>(copy->Source.Get());
    // The copy goes with its last user, so the instance passed in must not be used after that. The
    // source is read before, while the entry still exists.
    if (--copy->Users == 0) _copies.erase(copy);
    return source;
}

std::vector<Material*> InstanceMaterialCollection::ExposeInstanceMaterials() const {
    std::vector<Material*> materials;
    for (const Copy& copy : _copies) materials.push_back(copy.Instance.get());
    return materials;
}

}
