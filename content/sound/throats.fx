# Voices that all effect files can use. A file can also define its own.

throat goblin  size=0.74 pitch=430>520@0.25>300@1 speed=1.1 rough=0.45
throat soldier size=1.08 pitch=150>175@0.3>128@1 speed=1.1 rough=0.25
throat monk    size=1.05 pitch=170>150@0.4 speed=0.7 rough=0.3
throat ogre    size=1.45 pitch=78>90@0.3>56@1 speed=0.75 rough=0.8 high=190
throat barduck size=1.4 pitch=98>123@0.3>82@1 speed=0.85 rough=0.85 high=160
throat harold  size=1.12 pitch=165>175@0.3>131@1 speed=0.7 rough=0.05
throat bear    size=1.5 pitch=98>131@0.25>74@1 speed=0.75 rough=0.95 high=160
throat steward size=1.16 pitch=123 speed=0.85 rough=0.3 high=160
throat mogra   size=1.36 pitch=147>196@0.4>123@1 speed=0.6 rough=0.5 high=160
