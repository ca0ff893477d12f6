#pragma once

#include "Framework/System/Fwd.h"

namespace Nimb::Framework {

// The quality levels of the application.
enum class QualityLevel { Cool, Warm, Hot };
// How exact the colours of lights at night are.
enum class NightColorQuality { High, Low };

// The quality that the player chose lasts over runs.
class QualityConfiguration {
public:
    // Applies the stored quality on first use.
    static QualityConfiguration& Instance();
    QualityConfiguration();

    QualityLevel GetQuality() const { return _currentQuality; }
    NightColorQuality GetNightColorQuality() const { return _nightColorQuality; }
    void SetQuality(QualityLevel level);

private:
    QualityLevel _currentQuality;
    NightColorQuality _nightColorQuality = NightColorQuality::High;
};

}
