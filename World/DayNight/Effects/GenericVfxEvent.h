#pragma once

#include <string>
#include <vector>

#include "Engine/Records/Record.h"
#include "Engine/Tasks/Task.h"
#include "World/DayNight/Fwd.h"

namespace Nimb::Game {

// Effects that an animation begins, or ends, at one of its moments.
class GenericVfxEvent : public Asset {
public:
    struct EventData {
        // The address of the effect in the asset catalog.
        std::string Template;
        // Which of the spawner's places it gets.
        int VfxIndex = 0;
        // What flies already may finish its way.
        bool DetachVfxOnDestroy = false;
        // That of the template, once it was loaded.
        std::string TemplateName;

        Task<SceneObject*> LoadTemplateAsync();
        SceneObject* LoadTemplate();
        static void Describe(Record<EventData>& record);
    };
    std::vector<EventData> DataList;

    static void Describe(Record<GenericVfxEvent>& record);
};

}
