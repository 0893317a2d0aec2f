#pragma once
// Calls several methods of an object at once, by what their names have in common. Static.

#include "engine/base/Value.h"

class MethodInvoker {
public:
    // Among the methods that its class and the bases list in Describe, its own first. Letter case counts.
    static void CallMethodWithNameContaining(Engine::Object& instance, std::string_view methodName,
                                             const Engine::Value& param = {});
};
