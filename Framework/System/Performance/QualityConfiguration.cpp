/*
 * Keeps the application's quality level, the stored preference and a cached copy in step. The
 * stored level is applied when the instance is constructed, and SetQuality updates all three.
 */
#include "Framework/System/Performance/QualityConfiguration.h"

#include "Engine/Frame/Application.h"
#include "Engine/Platform/PlayerPreferences.h"

namespace Nimb::Framework {

namespace {

constexpr const char* preferenceKey = "_qualityLevel";

QualityLevel Current() { return static_cast<QualityLevel>(Application::QualityLevel()); }

}

QualityConfiguration& QualityConfiguration::Instance() {
    static QualityConfiguration configuration;
    return configuration;
}

QualityConfiguration::QualityConfiguration() {
    if (PlayerPreferences::HasKey(preferenceKey)) {
        Application::SetQualityLevel(PlayerPreferences::GetInt(preferenceKey));
    }
    // Read back from the application, so without a stored key this is the level it already had.
    _currentQuality = Current();
}

void QualityConfiguration::SetQuality(QualityLevel level) {
    Application::SetQualityLevel(static_cast<int>(level));
    PlayerPreferences::SetInt(preferenceKey, static_cast<int>(level));
    _currentQuality = Current();
}

}
