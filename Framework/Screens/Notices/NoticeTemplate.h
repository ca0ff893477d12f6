#pragma once

#include <string>

#include "Base/Types/DebugLogger.h"
#include "Engine/Objects/RectTransform.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Tasks/Task.h"
#include "Framework/Screens/Fwd.h"

namespace Nimb::Framework {

// What notices are made from. It is loaded from the start of the scene on; nobody waits for it.
class NoticeTemplate {
public:
    NoticeTemplate(std::string address, const DebugLogger& logger);

    // The newest of the list. Null as long as the template is not there, which is logged.
    template <class T>
    T* Show(RectTransform& root) const {
        SceneObject* notice = ShowObject(root);
        return notice ? notice->GetComponent<T>() : nullptr;
    }

private:
    SceneObject* ShowObject(RectTransform& root) const;

    std::string _address;
    const DebugLogger& _logger;
    Task<SceneObject*> _loading;
};

}
