/*
 * Loads the effect templates that an asset lists and keeps their names, by which spawned copies
 * can be found again.
 */
#include "World/StreetLife/Effects/PipoVfxEvent.h"

#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Assets/AssetKind.h"
#include "Engine/Objects/SceneObject.h"

namespace Nimb::Game {

namespace {
const RegisterSettings<PipoVfxEvent> registeredPipoVfxEvent;
}

Task<SceneObject*> PipoVfxEvent::EventData::LoadTemplateAsync(const PipoVfxEvent& event) {
    // Built before the wait, since the event may be gone when the load ends.
    const std::string missing = "파일을 찾지 못했습니다 (" + event.Name + ")";
    const Handle<const PipoVfxEvent> life = event;
    SceneObject* original = co_await AssetCatalog::Instance().LoadAsync<SceneObject>(_template);
    if (!original) throw FileNotFoundException(missing);
    // This entry lies in the event's own list, so it may be written to only while the event lives.
    if (life) _templateName = original->Name;
    co_return original;
}

void PipoVfxEvent::EventData::Describe(Record<EventData>& record) {
    using Self = EventData;
    record
        .Fields<&Self::_template, &Self::SpawnPosition, &Self::VfxIndex, &Self::Category, &Self::DetachVfxOnDestroy>();
}

void PipoVfxEvent::Describe(Record<PipoVfxEvent>& record) { record.Fields<&PipoVfxEvent::DataList>(); }

}
