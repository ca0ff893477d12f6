#pragma once

#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Injection/Container.h"
#include "Framework/Assets/Fwd.h"

namespace Nimb::Framework {

// Binds what stands in the asset catalog by the name of its class. Where there is none, an empty one serves.
template <class T>
void BindCatalog(Container& container) {
    if (container.HasBinding<T>()) return;
    T* found = AssetCatalog::Instance().Find<T>(TypeName<T>());
    found ? container.BindSingle(*found) : container.BindSingle<T>();
}

}
