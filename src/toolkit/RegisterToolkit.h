#pragma once

// Makes the classes of this folder known by name. Twice is harmless.
void RegisterToolkit();
