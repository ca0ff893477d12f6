#pragma once

#include <functional>
#include <string>

#include "Engine/Tasks/Cancellation.h"
#include "Engine/Tasks/Task.h"
#include "Framework/Widgets/Fwd.h"

// Wraps each tooltip in a container of its own, which covers its layer.
namespace Nimb::Framework::UITooltipFactory {

// Nothing is made for a request that was cancelled while the template was loaded.
Task<SceneObject*> CreateAsync(RectTransform& root, std::string address, CancellationToken token);
SceneObject& Create(RectTransform& root, const SceneObject& original);
SceneObject& CreateContainer(RectTransform& root, const std::string& name);

// Until the container is hidden, the back key and a touch beside its controls call this.
void BindBackKey(Container& diContainer, BackKeyManager& backKeyManager, SceneObject& container,
                 std::function<void()> onBackKeyInvoke);

}
