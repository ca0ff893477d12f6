#pragma once

#include <vector>

#include "CorvishSDK/Core/PushNotificationManager.h"

// The planned notifications among the device's preferences: their number, and each under a key that ends in its place.
namespace Nimb::CorvishSDK::LocalNotificationCache {

// Passes by what cannot be read.
std::vector<LocalPushNotificationData> Read();
void Add(const LocalPushNotificationData& data);
void Save(const std::vector<LocalPushNotificationData>& all);
void Clear();

}
