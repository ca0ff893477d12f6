#pragma once

#include <string>
#include <vector>

#include "Engine/Objects/EngineObject.h"
#include "Engine/Objects/Fwd.h"
#include "Engine/Records/Record.h"
#include "Engine/Tasks/Task.h"
#include "World/Pipos/Fwd.h"

namespace Nimb::Game {

// Effects that an animation, or a touch of something, puts on a Pipo.
class PipoVfxEvent : public Asset {
public:
    enum class VfxSpawnPoint {
        HandR = 0,
        HandL = 1,
        VfxRoot = 2,
        Mouth = 3,
        Eye = 4,
        Eyebrow = 5,
        VfxFace = 6,
        Breast = 7,
        Waist = 8
    };

    class EventData {
    public:
        VfxSpawnPoint SpawnPosition = VfxSpawnPoint::VfxRoot;
        // Skeletons have several of some points.
        int VfxIndex = 0;
        // Only one of a category stays on a Pipo. Empty for none.
        std::string Category;
        // Its particles may live to their end.
        bool DetachVfxOnDestroy = false;

        // Throws a FileNotFoundException when there is none.
        Task<SceneObject*> LoadTemplateAsync(const PipoVfxEvent& event);
        // Empty until it was loaded.
        const std::string& TemplateName() const { return _templateName; }

        static void Describe(Record<EventData>& record);

    private:
        // In the asset catalog.
        std::string _template;
        std::string _templateName;
    };

    std::vector<EventData> DataList;

    static void Describe(Record<PipoVfxEvent>& record);
};

}
