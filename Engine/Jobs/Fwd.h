/*
 * Declares jobs and native containers for headers that need only their names.
 */
#pragma once

namespace Nimb::Engine {

class JobHandle;
class JobPool;
enum class Allocator;

template <class T>
class NativeArray;
template <class T>
class NativeQueue;
template <class Key, class Value>
class NativeHashMap;
template <class Key, class Value>
class NativeMultiHashMap;

}
