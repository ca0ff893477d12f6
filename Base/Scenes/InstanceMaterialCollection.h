#pragma once

#include <vector>

#include "Base/Scenes/Fwd.h"
#include "Engine/Rendering/Material.h"

namespace Nimb::Base {

// Copies of materials that belong to one thing alone, one for all of its parts that share the original. They go with
// the collection.
class InstanceMaterialCollection {
public:
    // Made when it is first asked for.
    Material& IncreaseRefCount(const Material& source);
    // The original of a copy that one of its users gives back. Null when it is no copy from here, or its original is
    // gone.
    Material* DecreaseRefCountWithInstanceMaterial(const Material* instance);
    // In the order in which they were made.
    std::vector<Material*> ExposeInstanceMaterials() const;
    void Clear() { _copies.clear(); }

private:
    struct Copy {
        Handle<const Material> Source;
        Owned<Material> Instance;
        int Users = 0;
    };
    std::vector<Copy> _copies;
};

}
