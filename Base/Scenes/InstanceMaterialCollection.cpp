#include "Base/Scenes/InstanceMaterialCollection.h"

#include <algorithm>

namespace Nimb::Base {

Material& InstanceMaterialCollection::IncreaseRefCount(const Material& source) {
    auto copy = std::ranges::find_if(_copies, [&](const Copy& other) { return other.Source.Get() == &source; });
    if (copy == _copies.end()) copy = _copies.insert(copy, {&source, MakeOwned<Material>(source)});
    ++copy->Users;
    return *copy->Instance;
}

std::vector<Material*> InstanceMaterialCollection::ExposeInstanceMaterials() const {
    std::vector<Material*> materials;
    for (const Copy& copy : _copies) materials.push_back(copy.Instance.get());
    return materials;
}

}
