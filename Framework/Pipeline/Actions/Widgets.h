#pragma once

#include <functional>

#include "Base/Records/PipoAppearance.h"
#include "Base/Records/Price.h"
#include "Base/Types/LevelKeys.h"
#include "Base/Types/UtcFromTo.h"
#include "Framework/Pipeline/Fwd.h"

namespace Nimb::Data {

enum class TimePriceSourceType;

}

// What actions ask of the widgets that show their values.
namespace Nimb::Framework {

struct ITimerWidget {
    virtual ~ITimerWidget() = default;
    // Without a callback when it is null.
    virtual void StartCountDown(UtcTime endTime, std::function<void()> onReachedEndTime) = 0;
    virtual void Stop() = 0;
};

struct ITimerFillWidget {
    virtual ~ITimerFillWidget() = default;
    virtual void StartUpdate(const UtcFromTo& span) = 0;
    virtual void Stop() = 0;
};

struct ITimeSpanWidget {
    virtual ~ITimeSpanWidget() = default;
    virtual void SetText(TimeSpan span) = 0;
};

// Shows what it costs to skip the time that is left.
struct ITimePriceWidget {
    virtual ~ITimePriceWidget() = default;
    virtual void SetPriceSource(TimePriceSourceType source) = 0;
    virtual void StartUpdate(UtcTime completeTime) = 0;
    virtual void Stop() = 0;
};

enum class Affordable { No, Yes };

struct IPriceWidget {
    virtual ~IPriceWidget() = default;
    virtual void LoadContents(const Price& price, Affordable affordable) = 0;
};

struct IProgressBarWidget {
    virtual ~IProgressBarWidget() = default;
    virtual void SetProgress(float progress) = 0;
};

struct IPerkCategoryIcon {
    virtual ~IPerkCategoryIcon() = default;
    virtual void LoadContents(const PerkCategoryKey& key) = 0;
};

struct IBuildingPreviewImage {
    virtual ~IBuildingPreviewImage() = default;
    virtual void LoadBuilding(BuildingKey key) = 0;
    virtual void SetRotatable(bool isRotatable) = 0;
};

// The outline of a profile, or a licence.
struct ICreatorGradeWidget {
    virtual ~ICreatorGradeWidget() = default;
    virtual void SetGrade(CreatorGrade grade) = 0;
};

struct IMypoProfileImagePresenter {
    virtual ~IMypoProfileImagePresenter() = default;
    virtual void LoadContents(const PipoCostumeAppearance& appearance) = 0;
    virtual void LoadContents(const PipoAppearance& appearance) = 0;
    virtual void LoadContents(PipoPresetKey preset) = 0;
    // Shows a sign in place of a face.
    virtual void Clear() = 0;
};

}
