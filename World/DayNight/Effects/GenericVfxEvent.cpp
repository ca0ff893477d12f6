/*
 * Loads the effect templates listed in an animation event, either awaited or at once, and notes
 * their names so that spawned copies can be found by name later.
 */
#include "World/DayNight/Effects/GenericVfxEvent.h"

#include "Engine/Assets/AssetCatalog.h"

namespace Nimb::Game {

namespace {
const RegisterSettings<GenericVfxEvent> registeredGenericVfxEvent;
}

Task<SceneObject*> GenericVfxEvent::EventData::LoadTemplateAsync() {
    SceneObject* loaded = co_await AssetCatalog::Instance().LoadAsync<SceneObject>(Template);
    // A failed load returns null and leaves TemplateName as it was.
    if (loaded) TemplateName = loaded->Name;
    co_return loaded;
}

SceneObject* GenericVfxEvent::EventData::LoadTemplate() {
    SceneObject* loaded = AssetCatalog::Instance().Load<SceneObject>(Template);
    if (loaded) TemplateName = loaded->Name;
    return loaded;
}

void GenericVfxEvent::EventData::Describe(Record<EventData>& record) {
    using Self = EventData;
    // TemplateName is left out because loading fills it in.
    record.Fields<&Self::Template, &Self::VfxIndex, &Self::DetachVfxOnDestroy>();
}

void GenericVfxEvent::Describe(Record<GenericVfxEvent>& record) { record.Fields<&GenericVfxEvent::DataList>(); }

}
