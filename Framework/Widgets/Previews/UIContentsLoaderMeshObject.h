#pragma once

#include "Base/Types/DebugLogger.h"
#include "Engine/Tasks/Task.h"
#include "Framework/Widgets/Previews/Turntable.h"

namespace Nimb::Framework {

// A preview of any model.
class UIContentsLoaderMeshObject : public Turntable {
public:
    // Of several requests only the last one counts. A failure is logged, and the preview stays as it is.
    Task<> LoadContentsAsync(Task<SceneObject*> model);
    // Without an address, nothing happens.
    Task<> LoadContentsAsync(std::string address);
    static void Describe(ComponentRecord<UIContentsLoaderMeshObject>& record);

private:
    int _version = 0;
};

}
