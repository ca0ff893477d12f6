#pragma once

#include "Engine/Objects/ComponentRecord.h"
#include "Features/VillageLife/Fwd.h"

namespace Nimb::Game {

class SkyBoxCatalog;

// Puts the sky that the village's file names over it, or the usual one.
class NPCVillageSkyBoxCreator : public Component {
public:
    void OnStart() override;
    void OnDestroy() override;
    static void Describe(ComponentRecord<NPCVillageSkyBoxCreator>& record);

private:
    const SceneObject& ChooseTemplate() const;

    Handle<SkyBoxCatalog> _skyBoxCatalog;
    Handle<SceneObject> _defaultSkyBox;
    Container* _container = nullptr;
    Handle<SceneObject> _skyBox;
};

}
