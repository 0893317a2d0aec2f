#pragma once
// What takes its colours and sounds from a style. Its screen hands it the style, also while it is switched off.

#include <memory>

class ZUIStyleResource;
using ZUIStylePointer = std::shared_ptr<ZUIStyleResource>;

class IZUIStylable {
public:
    virtual ~IZUIStylable() = default;
    virtual void SetStyle(const ZUIStylePointer& style) = 0;
};
