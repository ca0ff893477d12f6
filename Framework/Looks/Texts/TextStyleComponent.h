#pragma once

#include <vector>

#include "Base/Types/PlayerTypes.h"
#include "Engine/Objects/Component.h"
#include "Framework/Looks/Fwd.h"

namespace Nimb::Framework {

// Lets the text of its object shrink to its place in some languages only.
class TextStyleComponent : public Component {
public:
    void OnAwake() override;
    static void Describe(ComponentRecord<TextStyleComponent>& record);

private:
    // The value holds for these languages, and its opposite for the others.
    struct BestFitInfo {
        bool BestFitValue = true;
        std::vector<NimbLanguage> TargetLanguage;

        static void Describe(Record<BestFitInfo>& record);
    };
    BestFitInfo _bestFitInfo;
};

}
