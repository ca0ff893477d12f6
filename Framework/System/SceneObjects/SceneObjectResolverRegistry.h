#pragma once

#include <optional>
#include <string>

#include "Base/Collections/DescriptiveDictionary.h"
#include "Engine/Core/Object.h"
#include "Engine/Tasks/Cancellation.h"
#include "Engine/Tasks/Task.h"
#include "Framework/System/Fwd.h"

namespace Nimb::Framework {

// Finds objects that are made on demand, such as the cell of a list that must first be scrolled to.
struct ISceneObjectResolver {
    virtual ~ISceneObjectResolver() = default;
    // Null when there is none.
    virtual Task<SceneObject*> GetAsync(std::optional<std::string> argument) = 0;
};

class SceneObjectResolverRegistry : public Object {
public:
    // Logs an error and gives false when the key is taken.
    bool Add(const std::string& key, ISceneObjectResolver& resolver);
    // Logs an error when the key is unknown or stands for another resolver.
    void Remove(const std::string& key, const ISceneObjectResolver& resolver);

    // The id is the resolver's key, and its argument behind a dot. Waits for a resolver that is not there yet.
    Task<SceneObject*> GetAsync(std::string id, CancellationToken token = {});

private:
    // Null also for one that has gone. Objects that were never shown hear of no end, and leave their keys behind.
    ISceneObjectResolver* Find(const std::string& key) const;

    DescriptiveDictionary<std::string, Handle<ISceneObjectResolver>> _registry{128};
};

}
